namespace Coppermere.OldToolkit;

/// <summary>Swings the content of a popup in from outside the screen, and out again.</summary>
public sealed class PopupAnimation(Thing target) : Trait, IAnimationHandler
{
    private const float TimeAdjustment = 0.625f; // duration of one swing, as a share of the whole animation
    private const float MaxDeviation = 0.1f; // share of the screen's diagonal; a popup that ends further from its resting place completes two frames later

    private Vector2 _originalPos;
    private Vector2 _screenSize;

    public enum DIRECTION { NONE, UP, DOWN, LEFT, RIGHT, RANDOM }

    /// <summary>Background that is shown only while the popup is open.</summary>
    public Thing? BG { get; init; }

    public DIRECTION ShowDirection { get; set; }

    public DIRECTION CloseDirection { get; set; }

    public float ShowDuration { get; set; } = 0.7f;

    public float CloseDuration { get; set; } = 0.3f;

    public Ease ShowEase { get; set; } = ElasticEase.Out(TimeAdjustment);

    public Ease CloseEase { get; set; } = ElasticEase.In(1 + TimeAdjustment);

    public Task CoShowAnimation() => AnimateShow(null);

    public Task CoHideAnimation() => AnimateClose(null);

    /// <param name="onComplete">Called at the end, unless another animation has replaced this one.</param>
    public async Task AnimateShow(Action? onComplete)
    {
        if (BG is not null) BG.Active = true;
        World.Motions.Stop(this);
        target.Position = _originalPos;
        var motion = new Sequence();
        if (OffscreenPosition(ShowDirection, -1) is { } start) _ = motion.Add(target.SlideTo(_originalPos, ShowDuration).From(start).With(ShowEase));
        await motion.Tagged(this);
        if (!motion.IsComplete) return;
        if (Vector2.Distance(target.Position, _originalPos) > MaxDeviation * _screenSize.Length())
        {
            Debugger.Verbose("FIXME : PopupAnimation Wait 2 frame");
            for (var i = 0; i < 2; i++) await Wait.NextFrame();
        }
        onComplete?.Invoke();
    }

    /// <inheritdoc cref="AnimateShow"/>
    public async Task AnimateClose(Action? onComplete)
    {
        if (BG is not null) BG.Active = false;
        World.Motions.Stop(this);
        var motion = new Sequence();
        if (OffscreenPosition(CloseDirection, 1) is { } end) _ = motion.Add(target.SlideTo(end, CloseDuration).With(CloseEase));
        await motion.Tagged(this);
        if (motion.IsComplete) onComplete?.Invoke();
    }

    /// <summary>Size of the screen in units of the target's position.</summary>
    public Vector2 GetScreenSize() => World.Screen / (target.Parent?.WorldScale ?? Vector2.One);

    /// <summary>Position beyond a random edge of the screen.</summary>
    public Vector2 GetRandomDestination()
    {
        Vector2[] directions = [new(0, 1), new(0, -1), new(-1, 0), new(1, 0)];
        return Random.Shared.GetItems(directions, 1)[0] * _screenSize;
    }

    protected override void OnCreated()
    {
        _screenSize = GetScreenSize();
        _originalPos = target.Position;
    }

    /// <param name="direction">Direction in which the popup moves.</param>
    /// <param name="side">1 for the end of the movement, -1 for its start.</param>
    private Vector2? OffscreenPosition(DIRECTION direction, int side) => direction switch
    {
        DIRECTION.UP => new(0, side * _screenSize.Y),
        DIRECTION.DOWN => new(0, -side * _screenSize.Y),
        DIRECTION.LEFT => new(-side * _screenSize.Y, 0), // horizontal movements also use the screen's height; in portrait format, that is more than its width
        DIRECTION.RIGHT => new(side * _screenSize.Y, 0),
        DIRECTION.RANDOM => GetRandomDestination(),
        _ => null,
    };
}
