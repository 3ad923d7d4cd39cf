using Coppermere.Stage;

namespace Coppermere.Gallery.Screens;

/// <summary>What the demos of this folder are made of.</summary>
internal static class Parts
{
    public static readonly TextStyle OnGreen = new("on green", Color.White, Color.Parse("#1F7A2C"));
    public static readonly TextStyle OnBlue = new("on blue", Color.White, Color.Parse("#1A4AA8"));
    public static readonly TextStyle OnCream = new("on cream", Color.Parse("#5B3220"));

    /// <summary>Green leads on; blue is the other way.</summary>
    public static Thing Button(string text, Action clicked, bool isGreen = true, float y = 0) =>
        new(text, new Box(340, 100, 0, y), new Image(isGreen ? "button_green" : "button_blue"), new Button(clicked))
        {
            new Thing("Text", Box.Fill(0, 10, 0, 0), new Label(text, 42, isGreen ? OnGreen : OnBlue)),
        };

    public static Thing Title(string text, float y) =>
        new("Title", new Box(560, 116, 0, y), new Image("ribbon_title_normal"))
        {
            new Thing("Text", Box.Fill(0, 8, 0, 0), new Label(text, 52, OnBlue)),
        };
}
