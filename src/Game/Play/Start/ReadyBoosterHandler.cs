using Utility;

namespace Custom;

/// <summary>The button of a booster with which a level can start.</summary>
public sealed class ReadyBoosterHandler : BoosterHandler
{
    private readonly Thing _check = new("Check", new Box(56, 56, 46, 46), new Image("check") { TakesTouches = false });
    private readonly TimerHolder _timer = new(Box.Bottom(150, 30, y: -31), 26, GameText.OnCream, TimerDisplayFormat.Default);
    private bool _isChosen;

    public ReadyBoosterHandler(BoosterType type) : base(BoosterInfo.Of(type), new(126, 130)) => Add(_check, _timer.Thing);

    /// <summary>The player has chosen it, or not any more.</summary>
    public event Action? Changed;

    /// <summary>The level starts with it, in any case while it costs nothing.</summary>
    public bool IsSelected => !IsLocked && (_isChosen || Info.IsInfinite);

    public override void InitBooster(int level)
    {
        base.InitBooster(level);
        if (Info.IsInfinite) _timer.SetTimer(Info.TimerKey, UpdateBooster);
        UpdateBooster();
    }

    public void Choose()
    {
        _isChosen = true;
        UpdateBooster();
        Changed?.Invoke();
    }

    protected override void OnClickBooster() => Toggle().Forget();

    private async Task Toggle()
    {
        if (Info.IsInfinite) return;
        _isChosen = !_isChosen && (!IsEmpty || await BoosterPurchasePopup.Kind.Show(new(Info)));
        UpdateBooster();
        Changed?.Invoke();
    }

    private void UpdateBooster()
    {
        Show(IsSelected ? "slot_on" : "slot");
        _check.Active = IsSelected;
        _timer.Thing.Active = !IsLocked && Info.IsInfinite;
    }
}
