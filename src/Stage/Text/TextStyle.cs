namespace Coppermere.Stage;

/// <summary>Colors and font of a text. Themes and buttons switch from one style to another.</summary>
/// <param name="Name">Themes refer to styles by name.</param>
/// <param name="Face">Multiplied with the label's tint.</param>
/// <param name="Outline">Color of a thick outline; null for none.</param>
/// <param name="Font">File name of a font of the game or of the player's system, without extension. Null for the game's own font.</param>
public sealed record TextStyle(string Name, Color Face, Color? Outline = null, string? Font = null)
{
    public static readonly TextStyle Plain = new("plain", Color.White);

    /// <summary>Style for text on pictures: readable on any background.</summary>
    public static readonly TextStyle OnPictures = new("on pictures", Color.White, Color.Parse("#5B3220"));
}
