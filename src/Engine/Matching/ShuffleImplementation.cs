using VovUzorudid.Diagnostics;

namespace Dovudaz;

/// <summary>
/// Moves the pieces round until the board offers a move. It is tried on a copy, so the real board is never left half
/// shuffled and the session draws nothing.
/// </summary>
public static class ShuffleImplementation
{
    private const int Attempts = 1000;
    private const int AttemptsInOldColors = 50;

    /// <param name="isUnstable">Whether a match is to stand on the shuffled board.</param>
    public static async Task<StepResult> Shuffle(IPlayGameController controller, ShuffleReason reason, bool isUnstable)
    {
        if (FindOrder(controller, isUnstable) is not { } order)
        {
            Debugger.Info("Cannot Found Proper Shuffle Combination");
            return StepResult.GAME_OVER;
        }

        var moves = order.CopyEntitiesFromCloned(controller);
        if (controller.View is not { } view) return StepResult.FINISHED;

        foreach (var move in moves) move.To.Lock(); // each tile takes part once as the one that receives
        await view.OnShuffle(moves, reason);
        foreach (var move in moves) move.To.Unlock();
        return StepResult.FINISHED;
    }

    internal static ShuffleOrder? FindOrder(IPlayGameController controller, bool isUnstable)
    {
        var tiles = controller.PlayingTiles.FindAll(tile => tile.CanShuffle()); // on the copy nothing is busy
        if (tiles.Count == 0)
        {
            if (EditorLogger.EnableLog) EditorLogger.Log("Cannot Shuffle: CanShuffle Count is ZERO.");
            return null;
        }

        using var copy = controller.Clone();
        var strategy = controller.Initializer.InteractionStrategy;
        var area = copy.CreateCurrentCameraBoardArea();
        for (var attempt = 0; attempt < Attempts; attempt++)
        {
            var order = ShuffleOrder.ShufflePosition(copy, tiles, changeColor: attempt >= AttemptsInOldColors);
            if (!isUnstable) order.PartMatches(copy);
            if (strategy.IsUnstable(copy, area) == isUnstable && strategy.IsInteractable(copy, area)) return order;

            copy.CloneTilesFrom(controller);
        }

        return null;
    }
}

/// <summary>From which tile each one gets what will lie on it, perhaps in a new colour.</summary>
internal sealed class ShuffleOrder
{
    private readonly int[] _tiles;
    private readonly int[] _sources;
    private readonly ColorIndex[]? _colors;

    private ShuffleOrder(int[] tiles, ColorIndex[]? colors)
    {
        _tiles = tiles;
        _sources = [.. tiles[1..], tiles[0]];
        _colors = colors;
    }

    /// <summary>Draws a ring, in which each tile gets what lies on the next, and at once lays the pieces so.</summary>
    public static ShuffleOrder ShufflePosition(IPlayGameController controller, List<Tile> tiles, bool changeColor)
    {
        var ring = tiles.Shuffle(controller.Random).Select(tile => tile.Index).ToArray();
        var order = new ShuffleOrder(ring, changeColor ? [.. ring.Select(_ => controller.CalculateRandomColor())] : null);
        order.CopyEntitiesFromCloned(controller);
        return order;
    }

    /// <summary>Where pieces match, one of them changes places with another for which neither then does.</summary>
    public void PartMatches(IPlayGameController board)
    {
        for (var place = 0; place < _tiles.Length; place++)
        {
            for (var other = 0; other < _tiles.Length && Matches(place); other++)
            {
                Exchange(board, place, other);
                if (Matches(place) || Matches(other)) Exchange(board, place, other); // and back
            }
        }

        bool Matches(int place) => InteractionHelper.HasMatch(board, board.Tiles[_tiles[place]]);
    }

    /// <summary>Lays the pieces of a board of the level in the order that was found on a copy.</summary>
    public List<ShuffleHistory> CopyEntitiesFromCloned(IPlayGameController controller)
    {
        var contents = Array.ConvertAll(_sources, source => controller.Tiles[source].DetachShuffleEntities());
        var moves = new List<ShuffleHistory>(_tiles.Length);
        for (var place = 0; place < _tiles.Length; place++)
        {
            var tile = controller.Tiles[_tiles[place]];
            if (_colors is not null) Recolor(contents[place], _colors[place]);
            tile.AddOrUpdateEntities(contents[place]);
            tile.Checked = true;
            moves.Add(new(controller.Tiles[_sources[place]], tile, contents[place], _colors is not null));
        }

        return moves;
    }

    private static void Recolor(List<Entity> entities, ColorIndex color)
    {
        foreach (var entity in entities)
            if (entity is IColor piece) piece.Color = color;
    }

    private void Exchange(IPlayGameController board, int place, int other)
    {
        var (first, second) = (board.Tiles[_tiles[place]], board.Tiles[_tiles[other]]);
        var (toSecond, toFirst) = (first.DetachShuffleEntities(), second.DetachShuffleEntities());
        first.AddOrUpdateEntities(toFirst);
        second.AddOrUpdateEntities(toSecond);
        (_sources[place], _sources[other]) = (_sources[other], _sources[place]);
        if (_colors is not null) (_colors[place], _colors[other]) = (_colors[other], _colors[place]);
    }
}
