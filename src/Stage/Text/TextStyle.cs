namespace Coppermere.Stage;

/// <summary>How letters look, whatever they say. Themes and buttons swap one style for another.</summary>
/// <param name="Name">Names are data: themes ask for styles by name.</param>
/// <param name="Face">Multiplied by the label's tint.</param>
/// <param name="Outline">A thick line around the letters; none if null.</param>
/// <param name="Font">The name of its file, among those of the game and of the player's system; the game's own if null.</param>
public sealed record TextStyle(string Name, Color Face, Color? Outline = null, string? Font = null)
{
    public static readonly TextStyle Plain = new("plain", Color.White);

    /// <summary>Can be read on any picture.</summary>
    public static readonly TextStyle OnPictures = new("on pictures", Color.White, Color.Parse("#5B3220"));
}
