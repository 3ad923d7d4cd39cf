namespace Dovudaz;

/// <summary>
/// Rules of the tap game: a touched group of one color disappears, and connected special pieces merge. Falling pieces never
/// match by themselves.
/// </summary>
public abstract class SameMatchInteractionStrategy : IInteractionStrategy
{
    public virtual async Task<List<IInteraction>?> Interact(IPlayGameController controller, Tile[] tiles) =>
        tiles is [var tile] && !tile.IsLocked() && !tile.IsLockedDrop() ? await MergeOrMatch(controller, tile) : null;

    public virtual MatchInteraction CreateMatchData(IPlayGameController controller, Tile tile, bool byInput, Tile? swappedWith = null)
    {
        var match = MatchInteraction.CreateDefault(byInput, tile);
        tile.FindColorConnectedTiles(force: true);
        match.ApplyMatchCondition(controller);
        return match;
    }

    public virtual IEnumerable<IInteraction> CreateInteractionInfos(IPlayGameController controller, BoardArea? boardArea)
    {
        using var copy = controller.Clone();
        foreach (var tile in copy.Tiles)
        {
            if (boardArea?.IsInside(tile) == false || !tile.CanMatch()) continue;
            if (tile.CanSingleTouchActivation()) yield return new SingleTouchInteraction(copy, tile);

            var match = InteractionHelper.CreateMatchData(copy, tile, byInput: false);
            if (tile.CachedColorConnectedTiles is { Count: > 1 }) yield return match;
            else match.Abandon();
            if (GetMergeCondition(copy, tile).Merge is { } merge) yield return merge;
        }
    }

    public bool IsInteractable(IPlayGameController controller, BoardArea? boardArea) => CreateInteractionInfos(controller, boardArea).Any();

    public virtual bool IsUnstable(IPlayGameController controller, BoardArea? boardArea) => false;

    /// <summary>Returns the merge that a touch of this tile triggers, and the two tiles that merge.</summary>
    protected abstract (MergeCondition? Merge, Tile? A, Tile? B) GetMergeCondition(IPlayGameController controller, Tile tile);

    protected virtual async Task<List<IInteraction>> MergeOrMatch(IPlayGameController controller, Tile tile)
    {
        if (await Merge(controller, tile) is { } merge) return [merge];

        var match = InteractionHelper.CreateMatchData(controller, tile, byInput: true);
        if (match.MatchCondition is not null) return UseMove(match);

        match.Abandon();
        if (tile.CanSingleTouchActivation()) return UseMove(new SingleTouchInteraction(controller, tile));

        controller.View?.OnMatchFailed(tile);
        return [];

        List<IInteraction> UseMove(IInteraction move)
        {
            controller.DecreaseAllowedMove(increaseUsedMove: true);
            return [move];
        }
    }

    protected virtual async Task<MergeCondition?> Merge(IPlayGameController controller, Tile tile)
    {
        if (GetMergeCondition(controller, tile) is not ({ } merge, { } a, { } b)) return null;

        foreach (var member in merge.MergeTiles) member.Hit(controller, HitType.CHAIN_MERGE, hitAbility: null, hasSpread: false);
        await InteractionHelper.Merge(controller, tile, a, b, merge);
        return merge;
    }
}

/// <summary>Rules in which a touched special piece merges with a special piece next to it.</summary>
public class AdjacentMergeInteractionStrategy : SameMatchInteractionStrategy
{
    protected override (MergeCondition? Merge, Tile? A, Tile? B) GetMergeCondition(IPlayGameController controller, Tile tile)
    {
        (MergeCondition? Merge, Tile? A, Tile? B) best = default;
        foreach (var neighbor in tile.AdjacentTiles)
        {
            if (MergeCondition.Generate(controller, neighbor, tile) is { } merge && !(best.Merge?.Priority >= merge.Priority)) best = (merge, tile, neighbor);
        }

        return best;
    }
}

/// <summary>Rules in which all connected special pieces are removed, and the best two of them merge on the touched tile.</summary>
public class ChainMergeInteractionStrategy : SameMatchInteractionStrategy
{
    protected override (MergeCondition? Merge, Tile? A, Tile? B) GetMergeCondition(IPlayGameController controller, Tile tile)
    {
        List<Tile> chain = [];
        CollectChain(tile, [.. controller.Initializer.MergeConditions.SelectMany(merge => new[] { merge.EntityIndex1, merge.EntityIndex2 })], chain);
        (MergeCondition? Merge, Tile? A, Tile? B) best = default;
        for (var i = 0; i < chain.Count; i++)
        {
            for (var j = i + 1; j < chain.Count; j++)
            {
                if (MergeCondition.Generate(controller, chain[i], chain[j], tile) is { } merge && !(best.Merge?.Priority >= merge.Priority))
                    best = (merge, chain[i], chain[j]);
            }
        }

        if (best.Merge is { } bestMerge) (bestMerge.InputTiles, bestMerge.MergeTiles) = ([tile], [.. chain]);
        return best;
    }

    private static void CollectChain(Tile tile, HashSet<EntityIndex> kinds, List<Tile> chain)
    {
        if (tile.Piece is not { } piece || !kinds.Contains(piece.Index) || tile.HasPreventMatchOrMoveEntity() || chain.Contains(tile)) return;

        chain.Add(tile);
        foreach (var neighbor in tile.AdjacentTiles) CollectChain(neighbor, kinds, chain);
    }
}
