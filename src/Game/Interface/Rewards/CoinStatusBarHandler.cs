namespace Custom;

/// <summary>The player's coins.</summary>
/// <param name="more">Where they are sold.</param>
public sealed class CoinStatusBarHandler(Action? more = null) : CurrencyBar("Coins", "coin", Box.TopLeft(228, 52, 240, 26), more), IGainAnimatable
{
    /// <summary>By itself over a popup, at the place where the map has it.</summary>
    public static Thing OnScreen() => new("Screen", new Box(Canvas.Width, Canvas.Height), new ScreenSize()) { new CoinStatusBarHandler() };

    public bool IsValidGainUI(RewardInfo reward) => reward.ItemId == "coin";

    public Vector2 GetDestPos() => Icon.WorldPosition;

    public void OnArrived() => Landing.Show(Icon);

    protected override void OnUpdate() => Count = Wallet.GetItemCount("coin") - RewardsOnTheWay.Current.CountOf("coin");
}
