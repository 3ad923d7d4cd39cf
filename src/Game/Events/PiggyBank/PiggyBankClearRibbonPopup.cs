namespace Custom;

/// <summary>Shows how the coins of a won level drop into the piggy bank, and goes by itself or with a click.</summary>
public sealed class PiggyBankClearRibbonPopup : BasePopupHandler<PiggyBankGain>
{
    public static readonly PopupKind<PiggyBankGain, object> Kind = new(nameof(PiggyBankClearRibbonPopup), () => new PiggyBankClearRibbonPopup());

    private const float Height = 330;
    private const float SeenSeconds = 1;
    private const float CountSeconds = 0.5f;

    private static readonly Vector2 Slot = new(-182, 42);

    private readonly Thing _pig = new("Pig", new Box(190, 190, -190, -30), new Image("piggy_bank") { Shape = ImageShape.Whole });
    private readonly PiggyBankGauge _gauge = new(new(350, 64, 92, -50));
    private readonly Label _coins = new("", 46, GameText.OnOrange) { Pictures = [World.Current.Pictures["coin"]] };
    private readonly Label _gained = new("", 56, GameText.OnBoard) { Pictures = [World.Current.Pictures["coin"]] };
    private readonly Thing _drop;
    private readonly Thing _count;
    private PiggyBankGain? _gain;

    private PiggyBankClearRibbonPopup()
    {
        _count = new("Coins", new Box(330, 60, 92, 20), _coins);
        _drop = new("Gained", new Box(200, 60, 92, 92), _gained);
        Body.Add(new Panel(new(630, Height, 0, ClearPopup.FootOfNotes + Height / 2), _pig, _count, _gauge.Thing, _drop) { IsNote = true });
        Body.Add(AnyClick());
    }

    protected override void OnOpen(PiggyBankGain gain)
    {
        _gain = gain;
        _gained.Text = $"+{gain.Count} <sprite=0>";
        _gauge.UpdateGauge(gain.Before, instant: true);
        ShowCoins(gain.Before);
    }

    protected override void OnOpened() => Drop(_gain!).Forget();

    private async Task Drop(PiggyBankGain gain)
    {
        await _drop.PunchScale(new(0.3f), 0.4f, swings: 3);
        _ = _drop.ScaleTo(0.4f, 0.5f).With(Ease.InQuad);
        await _drop.JumpTo(Slot, 30, 0.5f);
        if (!IsLive) return;
        _drop.Active = false;
        if (gain.WasFull) _ = _count.Shake(12, 0.4f, vibrations: 30);
        else Landing.Show(_pig);
        await Fill(gain.Before);
        if (!IsLive) return; // a click was faster
        await Wait.Seconds(SeenSeconds, WhileLive);
        Close();
    }

    private async Task Fill(int before)
    {
        var coins = PiggyBankManager.GetCoins();
        _ = Thing.Run(before, coins, CountSeconds, count => ShowCoins((int)MathF.Round(count)));
        await _gauge.UpdateGauge(coins);
        if (!PiggyBankManager.IsNewsThatItOpens() || PiggyBankManager.IsFull) return;
        _coins.Text = "OPEN!";
        await _count.CustomEnlarge(0.35f);
    }

    private void ShowCoins(int coins) => _coins.Text = coins < PiggyBankManager.GetMaxCoin() ? $"<sprite=0> {coins}" : "FULL";
}
