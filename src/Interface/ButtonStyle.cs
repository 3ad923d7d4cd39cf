namespace Custom;

/// <summary>How a button tells what it does.</summary>
/// <param name="Picture">Its twin with "_down" is shown while it is pressed.</param>
/// <param name="Letters">Letters that can be read on it.</param>
public sealed record ButtonStyle(string Picture, TextStyle Letters)
{
    /// <summary>The way on.</summary>
    public static readonly ButtonStyle Green = new("button_green", GameText.OnGreen);

    /// <summary>The other way.</summary>
    public static readonly ButtonStyle Blue = new("button_blue", GameText.OnBlue);

    /// <summary>What is special, or costs coins.</summary>
    public static readonly ButtonStyle Orange = new("button_orange", GameText.OnOrange);

    /// <summary>What takes something away.</summary>
    public static readonly ButtonStyle Red = new("button_red", GameText.OnRed);

    /// <summary>The style of buttons of up to 70 units in height.</summary>
    public ButtonStyle Small => this with { Picture = Picture.Replace("button_", "button_small_", StringComparison.Ordinal) };
}
