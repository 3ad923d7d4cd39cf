namespace Coppermere.Stage;

public enum Align
{
    TopLeft, Top, TopRight,
    Left, Center, Right,
    BottomLeft, Bottom, BottomRight,
}

internal static class AlignParts
{
    /// <summary>0 left, 1 middle, 2 right.</summary>
    public static int Column(this Align align) => (int)align % 3;

    /// <summary>0 top, 1 middle, 2 bottom.</summary>
    public static int Row(this Align align) => (int)align / 3;
}
