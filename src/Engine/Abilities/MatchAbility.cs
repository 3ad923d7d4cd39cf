namespace Dovudaz;

/// <summary>What a match does: it hits its tiles, the selected one last, and leaves a special piece there.</summary>
public sealed class MatchAbility(MatchInteraction match) : Ability
{
    public MatchInteraction MatchInteraction => match;

    public override bool CanUseAbility(IPlayGameController controller, Tile[] targets) => true;

    /// <summary>The match interaction holds a lock on every tile meanwhile.</summary>
    public override async Task Run(IPlayGameController controller, Tile[] targets)
    {
        var selected = match.SelectedTile;
        MergeSpread(selected.HasSpread());
        foreach (var tile in match.MatchedTiles) MergeSpread(tile.HasSpread());

        foreach (var tile in match.MatchedTiles) HitTile(controller, tile).Forget();
        await HitTile(controller, selected);
        await MakeEntity(controller, selected);
    }

    // A hit passes locked tiles by, so the tile is open while it is dealt and locked again while it plays out.
    private async Task HitTile(IPlayGameController controller, Tile tile)
    {
        tile.Unlock();
        var hitType = tile.CanSingleTouchActivation() ? HitType.SINGLE_ACTIVATION : HitType.MATCH;
        Task hit;
        try
        {
            hit = tile.Strike(controller, hitType, this, HasSpread);
        }
        finally
        {
            tile.Lock();
        }

        if (hit.IsCompletedSuccessfully) return;

        tile.Lock();
        try
        {
            await hit;
        }
        finally
        {
            tile.Unlock();
        }
    }

    private async Task MakeEntity(IPlayGameController controller, Tile tile)
    {
        if (!tile.CanMakeEntity() || match.MatchCondition?.MakeEntity(controller, match) is not { } entity) return;

        tile.SetEntity(entity);
        if (controller.View is not { } view) return;

        tile.Lock();
        await view.OnMakeEntity(tile, entity, MakeEntityReason.MATCH);
        tile.Unlock();
    }
}
