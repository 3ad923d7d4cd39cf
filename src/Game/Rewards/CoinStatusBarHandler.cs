namespace Custom;

/// <summary>Shows the number of the player's coins.</summary>
/// <param name="getMore">Opens the shop for coins.</param>
public sealed class CoinStatusBarHandler(Action? getMore = null) : ItemBar(Items.Coin, "Coins", Box.TopLeft(228, 52, 240, 26), getMore)
{
    /// <summary>Creates a bar for a popup, at the same place as on the map.</summary>
    public static Thing CreateForPopup() => new("Screen", new Box(Canvas.Width, Canvas.Height), new ScreenFitter()) { new CoinStatusBarHandler() };
}
