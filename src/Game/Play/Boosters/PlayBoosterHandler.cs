namespace Custom;

/// <summary>Button of a booster beside the board. Hidden until the level that unlocks the booster.</summary>
public sealed class PlayBoosterHandler(PlayBoosterInfo info, Action clicked) : BoosterHandler(info, new(128, 139))
{
    private string _panel = "";

    public new PlayBoosterInfo Info => info;

    public override void InitBooster(int level)
    {
        base.InitBooster(level);
        Thing.Active = !IsLocked;
        IsFree = info.IsFree(level);
        _panel = ThemeHelper.GetTheme(level).Panel;
    }

    public void UpdateBooster(bool isSelected) => Show(isSelected ? "slot_on" : _panel);

    protected override void OnClickBooster() => clicked();
}
