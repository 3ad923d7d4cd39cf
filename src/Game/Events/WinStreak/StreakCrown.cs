namespace Custom;

/// <summary>The crown for the player's winning streak. Shows nothing without a streak.</summary>
internal sealed class StreakCrown : Part
{
    private readonly Image _crown = new() { TakesTouches = false };

    public StreakCrown(Box place) : base("Crown", place) => Add(_crown);

    protected override void OnEnabled()
    {
        var name = WinStreakManager.GetCrownSpriteName(WinStreakManager.GetWinStreak());
        _crown.Picture = name.Length == 0 ? null : World.Pictures[name];
    }
}
