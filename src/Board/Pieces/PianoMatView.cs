namespace Custom;

/// <summary>Tile of a piano mat. Each hit moves the roll at the free end by one tile, until it folds up at the fixed end.</summary>
public sealed class PianoMatView : CustomEntityView
{
    private const float Seconds = 0.2f;

    public override async Task OnHit(PlayGameView view, Tile tile, Entity entity, HitType hitType)
    {
        if (entity is not RollUp mat) return;
        World.Sounds.Play("piano_crash");
        PlayEffect("CrashRollUp");
        if (mat.Type is PathType.BEGIN or PathType.SINGLE)
            await Body.Thing.ScaleTo(mat.Input is Direction.UP or Direction.DOWN ? new Vector2(1, 0) : new(0, 1), Seconds);
        else await Body.Thing.SlideTo(Placements.StepTo(mat.Input) * view.TileSize, Seconds);
    }
}
