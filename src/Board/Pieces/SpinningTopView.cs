namespace Custom;

/// <summary>A spinning top. Every hit winds it up further: it sways faster, until it has spent its steps.</summary>
public sealed class SpinningTopView : FollowerView
{
    private const int MostHits = 5;
    private const float DropSeconds = 0.1f; // for which nothing falls into its tile after a hit

    private Motion? _spin;
    private EffectHandler? _whirl;

    private int Hits => Math.Clamp((Entity as FollowerPiece)?.HitCount ?? 0, 0, MostHits);

    public override void OnCreate(Tile? tile, Entity entity, DrawMode mode, Layer visibleMaxLayer)
    {
        base.OnCreate(tile, entity, mode, visibleMaxLayer);
        Spin();
    }

    public override Task OnHit(PlayGameView view, Tile tile, Entity entity, HitType hitType)
    {
        Spin();
        EndWhirl();
        _whirl = EffectHandler.CreateEffect("HitFollower", Thing);
        HoldDrops(tile).Forget();
        return Task.CompletedTask;
    }

    public override void OnMoveFollower(Tile tile, Tile nextTile)
    {
        base.OnMoveFollower(tile, nextTile);
        World.Sounds.Play("top_move");
        if (BoardInPlay?.CanSee(nextTile) != true) EndWhirl();
    }

    public override void OnEndMoveEntity(Tile fromTile, Tile toTile) => Spin();

    public override void DestroySelf()
    {
        EndWhirl();
        base.DestroySelf();
    }

    private void Spin()
    {
        _spin?.Stop();
        Body.StandUp();
        if (Hits == 0 || DrawMode != DrawMode.GAME) return;
        Body.Thing.Angle = -4 - 2 * Hits;
        _spin = Body.Thing.TurnTo(-Body.Thing.Angle, 0.32f - 0.04f * Hits).With(Ease.InOutSine).Repeat(-1, back: true);
    }

    // If it has ended by itself, it may ride on another top by now.
    private void EndWhirl()
    {
        if (_whirl?.Thing.Parent == Thing) _whirl.DestroyEffect();
        _whirl = null;
    }

    private async Task HoldDrops(Tile tile)
    {
        tile.LockDrop();
        try
        {
            await Wait.Seconds(DropSeconds, WhileLive);
        }
        finally
        {
            tile.UnlockDrop();
        }
    }
}
