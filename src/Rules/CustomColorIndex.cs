namespace Custom;

/// <summary>Colors of the fruits. Only the first six have names, and new pieces have only these.</summary>
public static class CustomColorIndex
{
    public static readonly IReadOnlyList<string> Names = ["Red", "Yellow", "Green", "Blue", "Purple", "Orange"];

    public static readonly ColorIndex RED = new(0);
    public static readonly ColorIndex YELLOW = new(1);
    public static readonly ColorIndex GREEN = new(2);
    public static readonly ColorIndex BLUE = new(3);
    public static readonly ColorIndex PURPLE = new(4);
    public static readonly ColorIndex ORANGE = new(5);
    public static readonly ColorIndex SKYBLUE = new(6);
    public static readonly ColorIndex RAINBOW = new(999);
}
