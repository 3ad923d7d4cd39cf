namespace Dovudaz;

/// <summary>Rules of the swap game: the player swaps two neighbors to match or merge pieces.</summary>
public class Match3InteractionStrategy : IInteractionStrategy
{
    public virtual async Task<List<IInteraction>?> Interact(IPlayGameController controller, Tile[] tiles)
    {
        switch (tiles)
        {
            case [var tile]:
                controller.DecreaseAllowedMove(increaseUsedMove: true);
                return [new SingleTouchInteraction(controller, tile)];
            case [var a, var b]:
                return await SwapOrMerge(controller, a, b);
            default:
                return null;
        }
    }

    public virtual MatchInteraction CreateMatchData(IPlayGameController controller, Tile tile, bool byInput, Tile? swappedWith = null)
    {
        var match = MatchInteraction.CreateDefault(byInput, tile, swappedWith);
        if (!tile.CanMatch()) return match;

        match.FindRuns(controller);
        match.ApplyMatchCondition(controller);
        return match;
    }

    public IEnumerable<IInteraction> CreateInteractionInfos(IPlayGameController controller, BoardArea? boardArea)
    {
        using var copy = controller.Clone();
        foreach (var touch in GenerateSingleTouchInteractions(copy, boardArea)) yield return touch;
        foreach (var merge in GenerateMergeInteractions(copy, boardArea)) yield return merge;
        foreach (var match in GenerateMatchInteractions(copy, boardArea)) yield return match;
    }

    public bool IsInteractable(IPlayGameController controller, BoardArea? boardArea)
    {
        foreach (var tile in controller.Tiles)
        {
            if (boardArea?.IsInside(tile) == false) continue;
            if (tile.CanSingleTouchActivation()) return true;
            if (tile.GetSwapState() != Tile.SwapState.Possible) continue;
            if (IsMove(controller, boardArea, tile, tile.Right) || IsMove(controller, boardArea, tile, tile.Up)) return true;
        }

        return false;
    }

    public bool IsUnstable(IPlayGameController controller, BoardArea? boardArea)
    {
        foreach (var tile in controller.Tiles)
        {
            if (boardArea?.IsInside(tile) != false && InteractionHelper.HasMatch(controller, tile)) return true;
        }

        return false;
    }

    /// <summary>
    /// Every match needs two neighbors of the piece's color, or one neighbor and the tile behind it. While tiles are locked,
    /// only the full search can tell whether a match may still grow.
    /// </summary>
    public bool MayMatch(IPlayGameController controller, Tile tile, bool byInput)
    {
        var color = tile.Piece?.GetColor() ?? ColorIndex.NONE;
        if (!color.IsReal || (!byInput && controller.Tally.Locks > 0)) return true;

        var neighbors = 0;
        return HasPair(tile.Left, tile.Left?.Left) || HasPair(tile.Right, tile.Right?.Right)
            || HasPair(tile.Up, tile.Up?.Up) || HasPair(tile.Down, tile.Down?.Down);

        bool HasPair(Tile? next, Tile? behind) => HasColor(next) && (++neighbors > 1 || HasColor(behind));

        bool HasColor(Tile? other) => other?.Piece is { } piece && piece.GetColor() == color;
    }

    protected virtual IEnumerable<IInteraction> GenerateMergeInteractions(IPlayGameController controller, BoardArea? boardArea)
    {
        foreach (var (tile, neighbor) in SwappablePairs(controller, boardArea))
        {
            if (GenerateMergeInteractionData(controller, tile, neighbor) is { } merge) yield return merge;
        }
    }

    /// <summary>Finds the merge of the pieces on two neighboring tiles; null if there is none.</summary>
    protected virtual MergeCondition? GenerateMergeInteractionData(IPlayGameController controller, Tile tile, Tile neighbor) =>
        MergeCondition.Generate(controller, tile, neighbor);

    protected virtual IEnumerable<IInteraction> GenerateMatchInteractions(IPlayGameController controller, BoardArea? boardArea)
    {
        foreach (var (tile, neighbor) in SwappablePairs(controller, boardArea))
        {
            foreach (var match in GenerateMatchInteractionData(controller, tile, neighbor)) yield return match;
        }
    }

    /// <summary>Finds the matches that a swap of two tiles would make. Leaves the board unchanged.</summary>
    protected virtual List<IInteraction> GenerateMatchInteractionData(IPlayGameController controller, Tile tile, Tile neighbor)
    {
        List<IInteraction> matches = [];
        InteractionHelper.SwapMovableEntity(tile, neighbor);
        MatchInteraction.Generate(controller, tile, neighbor, matches);
        InteractionHelper.SwapMovableEntity(tile, neighbor);
        return matches;
    }

    private async Task<List<IInteraction>?> SwapOrMerge(IPlayGameController controller, Tile a, Tile b)
    {
        if (!InteractionHelper.CanSwap(controller, a, b)) return null;

        List<IInteraction> interactions = [];
        var merge = GenerateMergeInteractionData(controller, a, b);
        if (merge is not null) interactions.Add(merge);
        if (merge is not null && OnlyMerge(controller, a, b))
        {
            await InteractionHelper.Merge(controller, a, b, merge);
            return interactions;
        }

        await InteractionHelper.SwapAsync(controller, a, b, SwapReason.USER_INPUT);
        MatchInteraction.Generate(controller, a, b, interactions);
        await AfterSwap(controller, a, b, IsRollBack(interactions));
        return interactions;
    }

    /// <summary>Reverts a swap without a result. Only successful swaps cost a move.</summary>
    private static async Task AfterSwap(IPlayGameController controller, Tile a, Tile b, bool isRollBack)
    {
        if (isRollBack) await InteractionHelper.SwapAsync(controller, b, a, SwapReason.ROLLBACK);
        else controller.DecreaseAllowedMove(increaseUsedMove: true);
    }

    private static bool IsRollBack(List<IInteraction> interactions) => interactions.Count == 0;

    private static bool OnlyMerge(IPlayGameController controller, Tile a, Tile b) =>
        !controller.Initializer.EnableMergeWithSwap
        || !(a.HasEntity(EntityIndex.NORMAL_PIECE) || b.HasEntity(EntityIndex.NORMAL_PIECE));

    protected virtual IEnumerable<IInteraction> GenerateSingleTouchInteractions(IPlayGameController controller, BoardArea? boardArea) =>
        from tile in controller.Tiles
        where boardArea?.IsInside(tile) != false && tile.CanSingleTouchActivation()
        select new SingleTouchInteraction(controller, tile);

    /// <summary>Enumerates all pairs of neighbors that can be swapped, each once, starting with the left or lower tile.</summary>
    protected static IEnumerable<(Tile Tile, Tile Neighbor)> SwappablePairs(IPlayGameController controller, BoardArea? boardArea)
    {
        foreach (var tile in controller.Tiles)
        {
            if (tile.GetSwapState() != Tile.SwapState.Possible) continue;
            if (CanSwap(controller, boardArea, tile, tile.Right)) yield return (tile, tile.Right!);
            if (CanSwap(controller, boardArea, tile, tile.Up)) yield return (tile, tile.Up!);
        }
    }

    private static bool CanSwap(IPlayGameController controller, BoardArea? boardArea, Tile tile, Tile? neighbor) =>
        neighbor is not null && (boardArea is null || (boardArea.IsInside(tile) && boardArea.IsInside(neighbor)))
        && InteractionHelper.CanSwap(controller, tile, neighbor);

    private static bool IsMove(IPlayGameController controller, BoardArea? boardArea, Tile tile, Tile? neighbor)
    {
        if (!CanSwap(controller, boardArea, tile, neighbor)) return false;

        if (tile.Piece is { } piece && neighbor!.Piece is { } other)
        {
            if (MergeCondition.Find(controller, piece, other) is not null) return true;
            if (piece.GetColor().IsReal && piece.GetColor() == other.GetColor()) return false; // swapping equal colors changes nothing
        }

        InteractionHelper.SwapMovableEntity(tile, neighbor!);
        var isMove = InteractionHelper.HasMatch(controller, tile, byInput: true) || InteractionHelper.HasMatch(controller, neighbor!, byInput: true);
        InteractionHelper.SwapMovableEntity(tile, neighbor!);
        return isMove;
    }
}
