namespace Custom;

/// <summary>The card that shows an offer.</summary>
/// <param name="Picture">Name of the picture. It has a band for the title.</param>
/// <param name="OnBand">Text style on the band.</param>
public sealed record CardStyle(string Picture, TextStyle OnBand)
{
    public static readonly CardStyle Plain = new("card", GameText.OnBoard);

    /// <summary>Card for the best offers.</summary>
    public static readonly CardStyle Gold = new("card_gold", GameText.OnRed);

    public static readonly CardStyle Weekend = new("card_weekend", GameText.OnBlue);
}
