namespace Dovudaz;

/// <summary>Effect of a match: hits the matched tiles, the center last, and creates the special piece of the match there, if it has one.</summary>
public sealed class MatchAbility(MatchInteraction match) : Ability
{
    public MatchInteraction MatchInteraction => match;

    public override bool CanUseAbility(IPlayGameController controller, Tile[] targets) => true;

    /// <summary>Expects all tiles to be locked by the match interaction.</summary>
    public override async Task Run(IPlayGameController controller, Tile[] targets)
    {
        var selected = match.SelectedTile;
        MergeSpread(selected.HasSpread());
        foreach (var tile in match.MatchedTiles) MergeSpread(tile.HasSpread());

        foreach (var tile in match.MatchedTiles) HitTile(controller, tile).Forget();
        await HitTile(controller, selected);
        await MakeEntity(controller, selected);
    }

    // Locked tiles ignore hits, so the tile is unlocked for the hit and locked again while the effects are shown.
    private async Task HitTile(IPlayGameController controller, Tile tile)
    {
        tile.Unlock();
        var hitType = tile.CanSingleTouchActivation() ? HitType.SINGLE_ACTIVATION : HitType.MATCH;
        Task hit;
        try
        {
            hit = tile.ApplyHit(controller, hitType, this, HasSpread);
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
