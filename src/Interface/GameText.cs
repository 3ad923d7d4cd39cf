namespace Custom;

/// <summary>Text styles, named after the background on which they are readable.</summary>
public static class GameText
{
    public static readonly TextStyle OnGreen = new("on green", Color.White, Color.Parse("#1F7A2C"));
    public static readonly TextStyle OnBlue = new("on blue", Color.White, Color.Parse("#1C5C9E"));
    public static readonly TextStyle OnPurple = new("on purple", Color.White, Color.Parse("#4A1F94"));
    public static readonly TextStyle OnRed = new("on red", Color.White, Color.Parse("#A8122F"));
    public static readonly TextStyle OnOrange = new("on orange", Color.White, Color.Parse("#B84A00"));
    public static readonly TextStyle OnCream = new("on cream", Color.Parse("#5B3220"));
    public static readonly TextStyle OnBoard = TextStyle.OnPictures;

    public static readonly IReadOnlyList<TextStyle> All = [OnGreen, OnBlue, OnPurple, OnRed, OnOrange, OnCream, OnBoard];
}
