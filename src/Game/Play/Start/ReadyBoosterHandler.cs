using Utility;

namespace Custom;

/// <summary>Button of a booster that a level can start with.</summary>
public sealed class ReadyBoosterHandler : BoosterHandler
{
    private readonly Thing _check = new("Check", new Box(56, 56, 46, 46), new Image("check") { TakesTouches = false });
    private readonly TimerHolder _timer = new(Box.Bottom(150, 30, y: -31), 26, GameText.OnCream, TimerDisplayFormat.Default);
    private bool _isSelected;

    public ReadyBoosterHandler(BoosterType type) : base(BoosterInfo.Of(type), new(126, 130)) => Add(_check, _timer.Thing);

    /// <summary>Raised when the player has selected or deselected the booster.</summary>
    public event Action? Changed;

    /// <summary>The level starts with this booster. Always true while it is free for a time.</summary>
    public bool IsSelected => !IsLocked && (_isSelected || Info.IsInfinite);

    public override void InitBooster(int level)
    {
        base.InitBooster(level);
        if (Info.IsInfinite) _timer.SetTimer(Info.TimerKey, UpdateBooster);
        UpdateBooster();
    }

    public void Select()
    {
        _isSelected = true;
        UpdateBooster();
        Changed?.Invoke();
    }

    protected override void OnClickBooster() => Toggle().Forget();

    private async Task Toggle()
    {
        if (Info.IsInfinite) return;
        _isSelected = !_isSelected && (!IsEmpty || await BoosterPurchasePopup.Kind.Show(new(Info)));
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
