namespace Custom;

/// <summary>How a button tells what it does.</summary>
/// <param name="Picture">Its twin with "_down" is shown while it is pressed.</param>
/// <param name="Letters">That can be read on it.</param>
public sealed record ButtonStyle(string Picture, TextStyle Letters)
{
    /// <summary>The way on.</summary>
    public static readonly ButtonStyle Green = new("button_green", GameText.OnGreen);

    /// <summary>The other way.</summary>
    public static readonly ButtonStyle Blue = new("button_blue", GameText.OnBlue);
}
