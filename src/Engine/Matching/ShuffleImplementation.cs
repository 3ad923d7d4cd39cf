using VovUzorudid.Diagnostics;

namespace Dovudaz;

/// <summary>
/// Shuffles the pieces until the board has a possible move. Works on a copy, so that the real board is never half shuffled and
/// the session's random numbers don't change.
/// </summary>
public static class ShuffleImplementation
{
    private const int Attempts = 1000;
    private const int AttemptsWithOldColors = 50;

    /// <param name="isUnstable">The shuffled board must have a match; false: it must have none.</param>
    public static async Task<StepResult> Shuffle(IPlayGameController controller, ShuffleReason reason, bool isUnstable)
    {
        if (FindOrder(controller, isUnstable) is not { } order)
        {
            Debugger.Info("Cannot Found Proper Shuffle Combination");
            return StepResult.GAME_OVER;
        }

        var moves = order.CopyEntitiesFromCloned(controller);
        if (controller.View is not { } view) return StepResult.FINISHED;

        foreach (var move in moves) move.To.Lock(); // locks each tile once, because it is the target of exactly one move
        await view.OnShuffle(moves, reason);
        foreach (var move in moves) move.To.Unlock();
        return StepResult.FINISHED;
    }

    internal static ShuffleOrder? FindOrder(IPlayGameController controller, bool isUnstable)
    {
        var tiles = controller.PlayingTiles.FindAll(tile => tile.CanShuffle()); // must use the real board, because locks aren't copied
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
            var order = ShuffleOrder.ShufflePosition(copy, tiles, changeColor: attempt >= AttemptsWithOldColors);
            if (!isUnstable) order.BreakUpMatches(copy);
            if (strategy.IsUnstable(copy, area) == isUnstable && strategy.IsInteractable(copy, area)) return order;

            copy.CloneTilesFrom(controller);
        }

        return null;
    }
}

/// <summary>The new order of a shuffle: the source tile for every tile, and its new color, if colors change.</summary>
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

    /// <summary>Puts the tiles in a random order, where each gets the entities of the next one, and applies it to the board.</summary>
    public static ShuffleOrder ShufflePosition(IPlayGameController controller, List<Tile> tiles, bool changeColor)
    {
        var ring = tiles.Shuffle(controller.Random).Select(tile => tile.Index).ToArray();
        var order = new ShuffleOrder(ring, changeColor ? [.. ring.Select(_ => controller.CalculateRandomColor())] : null);
        order.CopyEntitiesFromCloned(controller);
        return order;
    }

    /// <summary>Breaks up matches by swapping one of the pieces with another, if neither of them matches afterwards.</summary>
    public void BreakUpMatches(IPlayGameController board)
    {
        for (var index = 0; index < _tiles.Length; index++)
        {
            for (var other = 0; other < _tiles.Length && Matches(index); other++)
            {
                Exchange(board, index, other);
                if (Matches(index) || Matches(other)) Exchange(board, index, other); // swap back: one of the pieces still matches
            }
        }

        bool Matches(int index) => InteractionHelper.HasMatch(board, board.Tiles[_tiles[index]]);
    }

    /// <summary>Applies this order to a board and returns the moves.</summary>
    public List<ShuffleHistory> CopyEntitiesFromCloned(IPlayGameController controller)
    {
        var contents = Array.ConvertAll(_sources, source => controller.Tiles[source].DetachShuffleEntities());
        var moves = new List<ShuffleHistory>(_tiles.Length);
        for (var index = 0; index < _tiles.Length; index++)
        {
            var tile = controller.Tiles[_tiles[index]];
            if (_colors is not null) Recolor(contents[index], _colors[index]);
            tile.AddOrUpdateEntities(contents[index]);
            tile.Checked = true;
            moves.Add(new(controller.Tiles[_sources[index]], tile, contents[index], _colors is not null));
        }

        return moves;
    }

    private static void Recolor(List<Entity> entities, ColorIndex color)
    {
        foreach (var entity in entities)
            if (entity is IColor piece) piece.Color = color;
    }

    private void Exchange(IPlayGameController board, int index, int other)
    {
        var (first, second) = (board.Tiles[_tiles[index]], board.Tiles[_tiles[other]]);
        var (toSecond, toFirst) = (first.DetachShuffleEntities(), second.DetachShuffleEntities());
        first.AddOrUpdateEntities(toFirst);
        second.AddOrUpdateEntities(toSecond);
        (_sources[index], _sources[other]) = (_sources[other], _sources[index]);
        if (_colors is not null) (_colors[index], _colors[other]) = (_colors[other], _colors[index]);
    }
}
