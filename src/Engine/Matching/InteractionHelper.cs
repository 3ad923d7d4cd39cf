namespace Dovudaz;

/// <summary>Common operations for all kinds of moves: swaps, merges and tests.</summary>
public static class InteractionHelper
{
    public static bool CanSwap(IPlayGameController controller, Tile a, Tile b)
    {
        if (a.IsLocked() || b.IsLocked() || !Tile.IsAdjacent(a, b) || WallChecker.HasWall(a, b)) return false;

        var (first, second) = (a.GetSwapState(), b.GetSwapState());
        if (first == Tile.SwapState.Impossible || second == Tile.SwapState.Impossible) return false;
        return controller.Initializer.EnableEmptySwap
            ? first == Tile.SwapState.Possible || second == Tile.SwapState.Possible
            : first == Tile.SwapState.Possible && second == Tile.SwapState.Possible;
    }

    /// <summary>Swaps the movable entities without animation. A second call restores the board.</summary>
    public static void SwapMovableEntity(Tile first, Tile second)
    {
        if (first.MovesOnlyPiece() && second.MovesOnlyPiece())
        {
            Tile.ExchangePieces(first, second);
            return;
        }

        var toSecond = first.DetachCanSwapEntities();
        var toFirst = second.DetachCanSwapEntities();
        first.AddOrUpdateEntities(toFirst);
        second.AddOrUpdateEntities(toSecond);
        foreach (var entity in toFirst) entity.OnSwapped(first);
        foreach (var entity in toSecond) entity.OnSwapped(second);
    }

    /// <summary>The entities that stay leave room for the swapped ones. A captive can't be swapped, because its cage would stay.</summary>
    public static bool CanExchange(Tile a, Tile b) =>
        a.Piece is not CapturePiece && b.Piece is not CapturePiece && a.HasRoomFor(b) && b.HasRoomFor(a);

    public static async Task SwapAsync(IPlayGameController controller, Tile a, Tile b, SwapReason reason)
    {
        SwapMovableEntity(a, b);
        a.Lock();
        b.Lock();
        if (controller.View is { } view) await view.OnSwap(a, b, reason);
        a.Unlock();
        b.Unlock();
    }

    /// <summary>Animates the merge of two pieces and subtracts the move. The play state runs the ability of the merge afterwards.</summary>
    public static async Task Merge(IPlayGameController controller, Tile a, Tile b, MergeCondition merge)
    {
        a.OnBeforeDestroy(controller);
        b.OnBeforeDestroy(controller);
        a.Lock();
        b.Lock();
        if (merge.SwapOnMerge) SwapMovableEntity(a, b);
        if (controller.View is { } view) await view.OnMerge([a], b, merge);
        CheckMergeSpecialPieceMission(controller, a, b, merge);
        a.Unlock();
        b.Unlock();
        controller.DecreaseAllowedMove(increaseUsedMove: true);
    }

    /// <summary>Gathers several pieces on one tile. Two of them merge, the others are destroyed.</summary>
    public static async Task Merge(IPlayGameController controller, Tile pivot, Tile a, Tile b, MergeCondition merge)
    {
        foreach (var tile in merge.MergeTiles)
        {
            tile.OnBeforeDestroy(controller);
            tile.Lock();
        }

        if (controller.View is { } view) await view.OnMerge(merge.MergeTiles, pivot, merge);
        CheckMergeSpecialPieceMission(controller, a, b, merge);
        foreach (var tile in merge.MergeTiles)
        {
            tile.Unlock();
            if (tile != a && tile != b) tile.DestroyEntity(Layer.PIECE);
        }

        controller.DecreaseAllowedMove(increaseUsedMove: true);
    }

    public static void CheckMergeSpecialPieceMission(IPlayGameController controller, Tile a, Tile b, MergeCondition merge)
    {
        var isReversed = !a.HasEntity(merge.EntityIndex1) || !b.HasEntity(merge.EntityIndex2);
        var first = (isReversed ? b : a).GetEntity(merge.EntityIndex1);
        var second = (isReversed ? a : b).GetEntity(merge.EntityIndex2);
        foreach (var mission in controller.Missions)
        {
            if (mission is MergeSpecialPieceMission mergeMission)
                controller.HandleMissionResult(a, first, mergeMission.OnMergeSpecialPiece(first, second), mission);
        }

        foreach (var mission in controller.CurrentCameraDetailParameter?.Missions ?? [])
            (mission as MergeSpecialPieceMission)?.OnMergeSpecialPiece(first, second);
    }

    public static MatchInteraction CreateMatchData(IPlayGameController controller, Tile tile, bool byInput) =>
        controller.Initializer.InteractionStrategy.CreateMatchData(controller, tile, byInput);

    public static bool HasMatch(IPlayGameController controller, Tile tile, bool byInput = false)
    {
        if (!controller.Initializer.InteractionStrategy.MayMatch(controller, tile, byInput)) return false;

        var match = CreateMatchData(controller, tile, byInput);
        var hasMatch = match.MatchCondition is not null;
        match.Abandon();
        return hasMatch;
    }

    public static bool IsInteractable(IPlayGameController controller, BoardArea? boardArea = null) =>
        controller.Initializer.InteractionStrategy.IsInteractable(controller, boardArea);

    /// <summary>Direction of the drag for a move; NONE for a tap.</summary>
    public static Direction GetInputDirection(IInteraction interaction) =>
        interaction.InputTiles is [var from, var to, ..] ? GetMatchDirection(from, to) : Direction.NONE;

    /// <summary>Direction to a straight neighbor; NONE for any other tile.</summary>
    public static Direction GetMatchDirection(Tile tile, Tile swappedTile) =>
        Tile.IsAdjacent(tile, swappedTile) ? tile.GetDirection(swappedTile) : Direction.NONE;

    /// <summary>The input tiles of a move as text for the log.</summary>
    public static string GetInputIndexString(IInteraction interaction) =>
        string.Concat(interaction.InputTiles.Select((tile, index) => $"Tile({index + 1}):({tile.Index})"));
}
