namespace Custom;

/// <summary>Shows the coins of a won level dropping into the piggy bank.</summary>
internal sealed class PiggyBankDrop : Part
{
    public const float Height = 176;

    private const float FlightSeconds = 0.4f;
    private const float CountSeconds = 0.5f;

    private static readonly Vector2 Slot = new(-184, 56);

    private readonly Thing _pig = new("Pig", new Box(156, 156, -190, 0), new Image("piggy_bank") { Shape = ImageShape.Fitted });
    private readonly PiggyBankGauge _gauge = new(new(356, 64, 82, -12));
    private readonly Label _coins = new("", 46, GameText.OnOrange) { Pictures = [World.Current.Pictures["coin"]] };
    private readonly Thing _count;
    private readonly Thing _drop;
    private readonly PiggyBankGain _gain;

    public PiggyBankDrop(PiggyBankGain gain) : base("PiggyBank", new Box(540, Height))
    {
        _gain = gain;
        _count = new("Coins", new Box(180, 56, 22, 54), _coins);
        var gained = new Label($"+{gain.Count} <sprite=0>", 46, GameText.OnBoard) { Pictures = [World.Current.Pictures["coin"]] };
        _drop = new("Gained", new Box(160, 56, 190, 54), gained);
        Add(_pig, _count, _gauge.Thing, _drop);
        _gauge.UpdateGauge(gain.Before, instant: true);
        ShowCoins(gain.Before);
    }

    /// <summary>Ends when all coins are counted.</summary>
    public async Task Fall()
    {
        await _drop.PunchScale(new(0.3f), 0.25f, swings: 2);
        if (!IsLive) return; // the player has already closed the popup
        _ = _drop.ScaleTo(0.4f, FlightSeconds).With(Ease.InQuad);
        await _drop.JumpTo(Slot, 60, FlightSeconds);
        if (!IsLive) return;
        _drop.Active = false;
        if (_gain.WasFull) _ = _count.Shake(12, 0.4f, vibrations: 30);
        else Landing.Show(_pig);
        await Fill();
    }

    private async Task Fill()
    {
        var coins = PiggyBankManager.GetCoins();
        _ = Thing.Run(_gain.Before, coins, CountSeconds, count => ShowCoins((int)MathF.Round(count)));
        await _gauge.UpdateGauge(coins);
        if (!PiggyBankManager.ShouldAnnounceOpening() || PiggyBankManager.IsFull) return;
        _coins.Text = "OPEN!";
        await _count.CustomEnlarge(0.35f);
    }

    private void ShowCoins(int coins) => _coins.Text = coins < PiggyBankManager.GetMaxCoin() ? $"<sprite=0> {coins}" : "FULL";
}
