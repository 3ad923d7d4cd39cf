namespace Custom;

/// <summary>Picture and text style of a button. The color shows what kind of action it is.</summary>
/// <param name="Picture">Name of the picture. While the button is pressed, the picture with the suffix "_down" is shown.</param>
public sealed record ButtonStyle(string Picture, TextStyle TextStyle)
{
    /// <summary>Main action.</summary>
    public static readonly ButtonStyle Green = new("button_green", GameText.OnGreen);

    /// <summary>Alternative action.</summary>
    public static readonly ButtonStyle Blue = new("button_blue", GameText.OnBlue);

    /// <summary>Special action, or one that costs coins.</summary>
    public static readonly ButtonStyle Orange = new("button_orange", GameText.OnOrange);

    /// <summary>Action that removes something.</summary>
    public static readonly ButtonStyle Red = new("button_red", GameText.OnRed);

    /// <summary>Same style for buttons of up to 70 units in height.</summary>
    public ButtonStyle Small => this with { Picture = Picture.Replace("button_", "button_small_", StringComparison.Ordinal) };
}
