namespace Custom;

/// <summary>Rocket. Unless a lock holds it, it hovers over its tile with its engine running.</summary>
public sealed class CustomFlyAwayPieceView : CustomEntityView
{
    private const float HoverSeconds = 1.1f; // time for one direction of the hovering

    /// <summary>Position of the rocket's tail, measured from its center.</summary>
    public static readonly Vector2 Tail = new(-22, -28);

    private static readonly Vector2 Hover = new(1.6f, 2); // distance of the hovering, in the direction of the rocket's nose

    private EffectHandler? _idle;
    private Motion? _hovering;

    public override void OnCreate(Tile? tile, Entity entity, DrawMode mode, Layer visibleMaxLayer)
    {
        base.OnCreate(tile, entity, mode, visibleMaxLayer);
        if (CanDisplayIdleEffect(tile)) StartEngine();
    }

    public override Task OnHit(PlayGameView view, Tile tile, Entity entity, HitType hitType)
    {
        StopEngine();
        return base.OnHit(view, tile, entity, hitType);
    }

    public override void OnDestroyOtherEntity(Tile tile, Entity entity)
    {
        if (_hovering is null && CanDisplayIdleEffect(tile)) StartEngine();
    }

    public override void DestroySelf()
    {
        StopEngine();
        base.DestroySelf();
    }

    private bool CanDisplayIdleEffect(Tile? tile) =>
        DrawMode == DrawMode.GAME && tile?.GetEntity(Layer.LOCK) is not { Index: EntityIndex.BLOCKER_LOCK or EntityIndex.CAPTURE_LOCK };

    private void StartEngine()
    {
        _hovering = Body.Hover(Hover, HoverSeconds);
        _idle = EffectHandler.CreateEffect("RocketIdle", Body.Thing, Tail);
    }

    private void StopEngine()
    {
        _hovering?.Stop();
        _hovering = null;
        _idle?.DestroyEffect();
        _idle = null;
    }
}
