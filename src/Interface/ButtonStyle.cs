namespace Custom;

/// <summary>Picture and text style of a button. The color shows what kind of action it is.</summary>
/// <param name="Picture">Name of the picture. While the button is pressed, the picture with the suffix "_down" is shown.</param>
public sealed record ButtonStyle(string Picture, TextStyle TextStyle)
{
    /// <summary>For the main action of a popup or page.</summary>
    public static readonly ButtonStyle Green = new("button_green", GameText.OnGreen);

    /// <summary>For an alternative to the main action.</summary>
    public static readonly ButtonStyle Blue = new("button_blue", GameText.OnBlue);

    /// <summary>For a special action, or one that costs coins.</summary>
    public static readonly ButtonStyle Orange = new("button_orange", GameText.OnOrange);

    /// <summary>For an action that deletes something or takes it away from the player.</summary>
    public static readonly ButtonStyle Red = new("button_red", GameText.OnRed);

    /// <summary>The same style with a smaller picture, for buttons with a height of up to 70 canvas units.</summary>
    public ButtonStyle Small => this with { Picture = Picture.Replace("button_", "button_small_", StringComparison.Ordinal) };
}
