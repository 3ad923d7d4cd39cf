namespace Custom;

/// <summary>Animates the pieces of the best move, with a pause after each animation.</summary>
internal sealed class SwapHintTimer(CustomPlayGameView view) : IHintTimer
{
    private const float HINT_DELAY_SECOND = 5;
    private const float PauseSeconds = 5;
    // The movements are so small that a step in every third frame looks the same. The frames between need no drawing.
    private const float StepSeconds = 3 * Clock.Step;
    private const int GlowOrder = 100; // sorting order, in front of the piece
    private const int HaloOrder = -1; // sorting order, behind the piece
    private const float HaloScale = 0.71f; // makes the halo slightly larger than the cell

    private static readonly Color Halo = Color.Parse("#FFE98A");

    private readonly List<(Thing Piece, Vector2 Place, Vector2 Scale, float Angle)> _pieces = [];
    private readonly List<Thing> _glows = [];
    private readonly List<Motion> _tweens = [];
    private EffectHandler? _specialHintEffect;
    private float _elapsedTime;
    private bool _showHint;

    /// <summary>Time from the start of one animation to the next.</summary>
    public static float SecondsBetweenHints => 2 * Tuning.HintAnimDuration + PauseSeconds;

    private static GameParametersManager Tuning => GameParametersManager.Instance;

    public void UpdateTimer()
    {
        if (_showHint) return;
        _elapsedTime += view.World.Clock.Delta;
        if (_elapsedTime <= HINT_DELAY_SECOND) return;
        _elapsedTime = 0;
        if (Hint.Find((PlayGameController)view.Controller) is { } move) Show(move);
    }

    public void Reset()
    {
        _elapsedTime = 0;
        if (!_showHint) return;
        _showHint = false;
        foreach (var tween in _tweens) tween.Stop();
        foreach (var (piece, place, scale, angle) in _pieces) (piece.Position, piece.Scale, piece.Angle) = (place, scale, angle);
        foreach (var glow in _glows) glow.Destroy();
        _glows.Clear();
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
            var (isMoving, seconds) = (tile == tiles[^1], Tuning.HintAnimDuration);
            var curve = InSteps(CreateCurve(isMoving), seconds);
            Repeat(piece.ScaleTo(Tuning.HintScaleMax, seconds / 2).With(InSteps(Ease.OutQuad, seconds / 2)), times: 2);
            Repeat(AddLight(piece, "effect_glow", Color.White, GlowOrder).FadeTo(Tuning.HintShineMax, seconds).With(curve));
            if (tiles.Length < 2) continue; // the move is a single click, without a direction to show
            if (isMoving) Repeat(piece.SlideBy(GetDirection(move) * (100 * Tuning.HintMoveDistance), seconds).With(curve));
            else Repeat(piece.TurnBy(Tuning.HintRotationMax, seconds).With(curve));
        }

        // Highlights all pieces that the move brings together.
        var halfway = Tuning.HintAnimDuration / 2;
        foreach (var tile in move is MatchInteraction ? [.. move.TargetTiles, tiles[^1]] : tiles)
        {
            if (view.GetTileView(tile)?.GetEntityView(Layer.PIECE) is { Thing: var piece })
                Repeat(
                    AddLight(piece, "effect_select", Halo, HaloOrder, HaloScale).FadeTo(Tuning.HintHaloMax, halfway).With(InSteps(Ease.InOutSine, halfway)),
                    times: 2);
        }

        if (move is MergeCondition && tiles is [var first, var second, ..]) ShowSpecialHint(first, second);
    }

    /// <param name="tween">Animation of a piece or its light.</param>
    /// <param name="times">How often it runs back and forth before each pause.</param>
    private void Repeat(Motion tween, int times = 1) =>
        _tweens.Add(new Sequence().Add(tween.Repeat(2 * times, back: true)).Pause(PauseSeconds).Repeat(-1));

    private static Ease InSteps(Ease ease, float seconds)
    {
        var steps = seconds / StepSeconds;
        return new(time => ease.At(MathF.Round(time * steps) / steps));
    }

    private Sprite AddLight(Thing piece, string picture, Color color, int order, float scale = 1)
    {
        var glow = new Sprite(view.World.Pictures[picture]) { Tint = color.WithAlpha(0), Order = order };
        _glows.Add(new("Glow", glow) { Scale = new(scale * Picture.PerWorldUnit) });
        piece.Add(_glows[^1]);
        return glow;
    }

    private void ShowSpecialHint(Tile first, Tile second)
    {
        _specialHintEffect = view.PlayEffect("SpecialHint", first);
        if (_specialHintEffect is not { Thing: var hint }) return;
        hint.Position = (view.GetTilePosition(first) + view.GetTilePosition(second)) / 2;
        hint.Angle = first.X != second.X ? 90 : 0;
    }

    // Returns the direction of the hint's movement: from the last tile of the suggested move towards the first.
    private static Vector2 GetDirection(IInteraction move) => -Placements.StepTo(InteractionHelper.GetInputDirection(move));

    // Returns a curve for the hint's movement. It rises from 0 to 1, bounces back a little, rises to 1 again, and returns to 0.
    private static Ease CreateCurve(bool isMoving)
    {
        var (length, bounce, depth) = (Tuning.HintAnimDuration, Tuning.HintMoveBounceDuration, Tuning.HintMoveBounceDistance);
        var middle = length / 2;
        var (reach, value) = isMoving ? (bounce, 1 - depth) : (bounce + 0.1f, 0.1f);
        return new Curve(
            (0, 0, 0), (middle - reach, value, 0.5f), (middle - bounce / 2, 1, 0), (middle, 1 - depth, 0),
            (middle + bounce / 2, 1, 0), (middle + reach, value, -0.5f), (length, 0, 0)).AsEase();
    }
}
