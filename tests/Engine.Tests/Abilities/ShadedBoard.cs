using System.Text.RegularExpressions;

namespace Dovudaz.Tests.Abilities;

/// <summary>A board with a shade under every tile: where a shade has gone, a hit has come.</summary>
internal static partial class ShadedBoard
{
    public static TestBoard Create(string rows, PlainGame? game = null, params Mission[] missions) =>
        new(Cell().Replace(rows, cell => $"{cell.Value}: ").Replace(" /", "/"), game: game, missions: missions);

    public static string Hits(this TestBoard board) => board.Map(tile => tile.HasEntity(EntityIndex.NORMAL_SHADE) ? '.' : '*');

    // A piece with whatever lies over it.
    [GeneratedRegex(@"[^a-z#%/]*[a-z#%]\d?")]
    private static partial Regex Cell();
}
