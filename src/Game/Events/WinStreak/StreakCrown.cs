namespace Custom;

/// <summary>The crown for the player's winning streak. Shows nothing without a streak.</summary>
internal sealed class StreakCrown : Part, IEventView
{
    private readonly Image _crown = new() { TakesTouches = false };

    public StreakCrown(Box place) : base("Crown", place) => Add(_crown);

    public void Redraw()
    {
        var name = WinStreakManager.GetCrownSpriteName(WinStreakManager.GetWinStreak());
        _crown.Picture = name.Length == 0 ? null : World.Pictures[name];
    }

    protected override void OnEnabled()
    {
        WinStreakManager.Instance.AddView(this); // the weekend may end while the crown is visible
        Redraw();
    }

    protected override void OnDisabled() => WinStreakManager.Instance.RemoveView(this);
}
