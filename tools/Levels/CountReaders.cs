using Dovudaz;

namespace Coppermere.Levels;

// These classes fill columns of the table in which designers compare all levels. An entity on several tiles counts once for each tile.

/// <summary>Counts the tiles that have an entity of the class <typeparamref name="T"/>.</summary>
internal static class CustomCountReader<T> where T : Entity
{
    public static void Read(List<string> row, IGameController level) => CustomCountReader<T, T>.Read(row, level);
}

/// <summary>Counts the tiles that have an entity of the class <typeparamref name="T1"/> or <typeparamref name="T2"/>.</summary>
internal static class CustomCountReader<T1, T2> where T1 : Entity where T2 : Entity
{
    public static void Read(List<string> row, IGameController level) =>
        row.Add($"{level.Tiles.Count(tile => tile.GetEntity<T1>() is not null || tile.GetEntity<T2>() is not null)}");
}

/// <summary>Counts the tiles that have an entity of the class <typeparamref name="T"/>, in one column for each durability.</summary>
internal static class CustomDurabilityReader<T> where T : Entity, IDurability
{
    /// <param name="displayType">Counts only this visual variant of the entity. Values below 1 count all variants.</param>
    public static void Read(List<string> row, IGameController level, int maxDurability, int displayType)
    {
        var found = level.Tiles.Select(tile => tile.GetEntity<T>()).OfType<T>()
            .Where(entity => displayType < 1 || entity.DisplayType == displayType)
            .ToLookup(entity => entity.Durability);
        for (var durability = 1; durability <= maxDurability; durability++) row.Add($"{found[durability].Count()}");
    }
}

/// <summary>Counts puzzles (hidden pictures on a board) in one column for each size, and all tiles that they cover in the last column.</summary>
internal static class CustomPuzzleCountReader
{
    public static readonly IReadOnlyList<(int Width, int Height)> Shapes = [(1, 1), (2, 2), (3, 3), (1, 2), (2, 1), (2, 4), (4, 2), (2, 3)];

    public static void ReadLayerPuzzle(List<string> row, IGameController level)
    {
        var tiles = level.Tiles.Select(tile => tile.GetEntity<Puzzle>()).OfType<Puzzle>()
            .CountBy(puzzle => (puzzle.Parameter.Width, puzzle.Parameter.Height)).ToDictionary();
        row.AddRange(Shapes.Select(shape => $"{tiles.GetValueOrDefault(shape) / (shape.Width * shape.Height)}"));
        row.Add($"{Shapes.Sum(shape => tiles.GetValueOrDefault(shape))}");
    }
}
