namespace Custom;

/// <summary>The player's coins.</summary>
/// <param name="more">Opens what sells them.</param>
public sealed class CoinStatusBarHandler(Action? more = null) : ItemBar(Items.Coin, "Coins", Box.TopLeft(228, 52, 240, 26), more)
{
    /// <summary>Stands by itself over a popup, at the place where the map has it.</summary>
    public static Thing OnScreen() => new("Screen", new Box(Canvas.Width, Canvas.Height), new ScreenSize()) { new CoinStatusBarHandler() };
}
