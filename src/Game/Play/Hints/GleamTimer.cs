namespace Custom;

/// <summary>
/// Makes all special pieces gleam at once while the move hint pauses. Between two gleams nothing has to be drawn. Stops when the
/// player has been away for a while.
/// </summary>
internal sealed class GleamTimer(CustomPlayGameView view) : IHintTimer
{
    private const float FirstSeconds = 2.5f;

    private float _remainingSeconds = FirstSeconds;

    public void UpdateTimer()
    {
        _remainingSeconds -= view.World.Clock.Delta;
        if (_remainingSeconds > 0) return;
        _remainingSeconds = SwapHintTimer.SecondsBetweenHints;
        if (!SceneryClock.WasActive(view.World)) return;
        foreach (var tile in view.Controller.PlayingTiles)
            if (view.GetTileView(tile)?.GetEntityView(Layer.PIECE) is CustomEntityView piece) piece.Gleam();
    }

    public void Reset() => _remainingSeconds = FirstSeconds;
}
