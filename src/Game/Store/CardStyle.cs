namespace Custom;

/// <summary>The card on which an offer lies.</summary>
/// <param name="Picture">The picture has a band for the title.</param>
/// <param name="OnBand">Letters that can be read there.</param>
public sealed record CardStyle(string Picture, TextStyle OnBand)
{
    public static readonly CardStyle Plain = new("card", GameText.OnBoard);

    /// <summary>The best offers lie on it.</summary>
    public static readonly CardStyle Gold = new("card_gold", GameText.OnRed);

    public static readonly CardStyle Weekend = new("card_weekend", GameText.OnBlue);
}
