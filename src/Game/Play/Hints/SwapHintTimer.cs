namespace Custom;

/// <summary>Lets the pieces of the best move ask for it.</summary>
internal sealed class SwapHintTimer(CustomPlayGameView view) : IHintTimer
{
    private const float HINT_DELAY_SECOND = 5;

    private readonly List<(Thing Piece, Vector2 Place, Vector2 Scale, float Angle)> _pieces = [];
    private readonly List<Motion> _tweens = [];
    private EffectHandler? _specialHintEffect;
    private float _elapsedTime;
    private bool _showHint;

    private static GameParametersManager Tuning => GameParametersManager.Instance;

    public void UpdateTimer()
    {
        if (_showHint) return;
        _elapsedTime += view.World.Clock.Delta;
        if (_elapsedTime <= HINT_DELAY_SECOND) return;
        _elapsedTime = 0;
        if (view.Controller.GetInteractionInfo() is { } move) Show(move);
    }

    public void Reset()
    {
        _elapsedTime = 0;
        if (!_showHint) return;
        _showHint = false;
        foreach (var tween in _tweens) tween.Stop();
        foreach (var (piece, place, scale, angle) in _pieces) (piece.Position, piece.Scale, piece.Angle) = (place, scale, angle);
        _tweens.Clear();
        _pieces.Clear();
        _specialHintEffect?.DestroyEffect();
        _specialHintEffect = null;
    }

    private void Show(IInteraction move)
    {
        _showHint = true;
        var tiles = move.InputTiles;
        foreach (var tile in tiles)
        {
            if (view.GetTileView(tile)?.GetEntityView(Layer.PIECE) is not { Thing: var piece }) continue;
            _pieces.Add((piece, piece.Position, piece.Scale, piece.Angle));
            Animate(piece, tiles.Length < 2 ? null : tile == tiles[^1], InteractionHelper.GetInputDirection(move));
        }

        if (move is MergeCondition && tiles is [var first, var second, ..]) ShowSpecialHint(first, second);
    }

    /// <param name="piece">Of the move.</param>
    /// <param name="moves">It is the one that moves, or its partner; null for a piece that only needs a tap.</param>
    /// <param name="direction">From its partner to the one that moves, which therefore goes the other way.</param>
    private void Animate(Thing piece, bool? moves, Direction direction)
    {
        var seconds = Tuning.HintAnimDuration;
        _tweens.Add(piece.ScaleTo(Tuning.HintScaleMax, seconds / 2).Repeat(-1, back: true));
        if (moves == true && direction.Offset() is var (x, y))
            _tweens.Add(piece.SlideBy(new Vector2(x, y) * (-100 * Tuning.HintMoveDistance), seconds).With(CurveOf(moves: true)).Repeat(-1, back: true));
        if (moves == false) _tweens.Add(piece.TurnBy(Tuning.HintRotationMax, seconds).With(CurveOf(moves: false)).Repeat(-1, back: true));
    }

    private void ShowSpecialHint(Tile first, Tile second)
    {
        _specialHintEffect = view.PlayEffect("SpecialHint", first);
        if (_specialHintEffect is not { Thing: var hint }) return;
        hint.Position = (view.GetTilePosition(first) + view.GetTilePosition(second)) / 2;
        hint.Angle = first.X != second.X ? 90 : 0;
    }

    // There, a short bounce back, there again, and home.
    private static Ease CurveOf(bool moves)
    {
        var (length, bounce, depth) = (Tuning.HintAnimDuration, Tuning.HintMoveBounceDuration, Tuning.HintMoveBounceDistance);
        var middle = length / 2;
        var (reach, value) = moves ? (bounce, 1 - depth) : (bounce + 0.1f, 0.1f);
        return new Curve(
            (0, 0, 0), (middle - reach, value, 0.5f), (middle - bounce / 2, 1, 0), (middle, 1 - depth, 0),
            (middle + bounce / 2, 1, 0), (middle + reach, value, -0.5f), (length, 0, 0)).AsEase();
    }
}
