using System.Text.RegularExpressions;

namespace Dovudaz.Tests.Abilities;

/// <summary>A board with a shade on every tile. A missing shade shows that the tile was hit.</summary>
internal static partial class ShadedBoard
{
    public static TestBoard Create(string rows, PlainGame? game = null, params Mission[] missions) =>
        new(Cell().Replace(rows, cell => $"{cell.Value}: ").Replace(" /", "/"), game: game, missions: missions);

    public static string Hits(this TestBoard board) => board.Map(tile => tile.HasEntity(EntityIndex.NORMAL_SHADE) ? '.' : '*');

    // Finds the symbols of a piece and of the entities above it.
    [GeneratedRegex(@"[^a-z#%/]*[a-z#%]\d?")]
    private static partial Regex Cell();
}
