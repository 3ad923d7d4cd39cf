using Coppermere.Stage;
using Custom;

namespace Coppermere.Gallery;

/// <summary>Buttons and titles for several exhibits.</summary>
internal static class Parts
{
    /// <summary>Green leads on; blue is the other way.</summary>
    public static Thing Button(string text, Action clicked, bool isGreen = true, float y = 0) =>
        new(text, new Box(340, 100, 0, y), new Image(isGreen ? "button_green" : "button_blue"), new Button(clicked))
        {
            new Thing("Text", Box.Fill(0, 10, 0, 0), new Label(text, 42, isGreen ? GameText.OnGreen : GameText.OnBlue)),
        };

    public static Thing Title(string text, float y) =>
        new("Title", new Box(560, 116, 0, y), new Image("ribbon_title_normal"))
        {
            new Thing("Text", Box.Fill(0, 8, 0, 0), new Label(text, 52, GameText.OnBlue)),
        };
}
