namespace Coppermere.Support;

/// <summary>A PNG file with two pixels: white, and the half-transparent color FF 64 00 80.</summary>
public static class TwoPixels
{
    public static readonly byte[] Png =
        Convert.FromBase64String("iVBORw0KGgoAAAANSUhEUgAAAAIAAAABCAYAAAD0In+KAAAAEUlEQVQI12P4//////8pDA0AH5cF4P5na8MAAAAASUVORK5CYII=");
}
