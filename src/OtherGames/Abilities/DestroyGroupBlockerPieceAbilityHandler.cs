namespace Custom;

/// <summary>Hits the tiles of a blast one after another, nearest first. For games whose blockers are destroyed in groups.</summary>
public static class DestroyGroupBlockerPieceAbilityHandler
{
    private const float SecondsPerTile = 0.1f; // delay for each tile of distance after the first

    public static Task HandleAbility(Blast blast) => Task.WhenAll(Array.ConvertAll(blast.Tiles, tile => DestroyTileWithDelay(blast, tile)));

    private static async Task DestroyTileWithDelay(Blast blast, Tile tile)
    {
        if (tile.DistanceTo(blast.Origin) is > 1 and var distance) await blast.Delay(SecondsPerTile * (distance - 1));
        blast.Report(tile);
    }
}
