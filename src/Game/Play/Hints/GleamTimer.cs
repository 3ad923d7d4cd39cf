namespace Custom;

/// <summary>
/// Lets special pieces gleam while the hint rests, all at once: between two gleams nothing has to be drawn. Who has gone away
/// sees none.
/// </summary>
internal sealed class GleamTimer(CustomPlayGameView view) : IHintTimer
{
    private const float FirstSeconds = 2.5f;

    private float _left = FirstSeconds;

    public void UpdateTimer()
    {
        _left -= view.World.Clock.Delta;
        if (_left > 0) return;
        _left = SwapHintTimer.SecondsBetweenCalls;
        if (!Beat.WasAwake(view.World)) return;
        foreach (var tile in view.Controller.PlayingTiles)
            if (view.GetTileView(tile)?.GetEntityView(Layer.PIECE) is CustomEntityView piece) piece.Gleam();
    }

    public void Reset() => _left = FirstSeconds;
}
