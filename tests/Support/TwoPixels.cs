namespace Coppermere.Support;

/// <summary>A drawing as programs save it: a white pixel, and a half transparent one, FF 64 00 80.</summary>
public static class TwoPixels
{
    public static readonly byte[] Png =
        Convert.FromBase64String("iVBORw0KGgoAAAANSUhEUgAAAAIAAAABCAYAAAD0In+KAAAAEUlEQVQI12P4//////8pDA0AH5cF4P5na8MAAAAASUVORK5CYII=");
}
