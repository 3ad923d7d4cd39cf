namespace Custom;

/// <summary>Spinning top. Each hit adds one tile to its next move, and makes it sway faster. It stands still after the move.</summary>
public sealed class SpinningTopView : FollowerView
{
    private const int MaxHits = 5;
    private const float DropSeconds = 0.1f; // time after a hit for which nothing falls into the tile

    private Motion? _spin;
    private EffectHandler? _whirl;

    private int Hits => Math.Clamp((Entity as FollowerPiece)?.HitCount ?? 0, 0, MaxHits);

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

    // Ends the effect of a hit, unless it has ended by itself: the pool may already have given it to another top.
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
