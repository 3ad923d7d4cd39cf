namespace Custom;

/// <summary>Hint that marks the cookies hidden under pieces when only a few are left.</summary>
internal sealed class LayerHintTimer(CustomPlayGameView view) : IHintTimer
{
    private const float HINT_DELAY_SECOND = 5;
    private const float AlarmSeconds = 3.5f;
    private const int MaxTiles = 5;

    private readonly List<EffectHandler> _effects = [];
    private float _elapsedTime;

    public void UpdateTimer()
    {
        _elapsedTime += view.World.Clock.Delta;
        if (_elapsedTime <= HINT_DELAY_SECOND) return;
        Reset();
        if (!view.Controller.Missions.Exists(mission => mission?.MissionEntity.Index == EntityIndex.NORMAL_SHADE)) return;
        var tiles = view.Controller.PlayingTiles.FindAll(tile => tile.HasEntity(EntityIndex.NORMAL_SHADE));
        if (tiles.Count > MaxTiles) return;
        _elapsedTime = -AlarmSeconds; // the next hint waits until the effect of this one has ended
        foreach (var tile in tiles)
            if (view.PlayEffect("LayerAlarm", tile) is { } alarm) _effects.Add(alarm);
    }

    public void Reset()
    {
        _elapsedTime = 0;
        foreach (var effect in _effects) effect.DestroyEffect();
        _effects.Clear();
    }
}
