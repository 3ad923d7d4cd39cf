namespace Custom;

/// <summary>Tiles go one after another, the farther the later. A look for games whose blockers go off in groups.</summary>
public static class DestroyGroupBlockerPieceAbilityHandler
{
    private const float SecondsPerTile = 0.1f; // from the second tile on

    public static Task HandleAbility(Blast blast) => Task.WhenAll(Array.ConvertAll(blast.Tiles, tile => DestroyTileWithDelay(blast, tile)));

    private static async Task DestroyTileWithDelay(Blast blast, Tile tile)
    {
        if (tile.DistanceTo(blast.Origin) is > 1 and var distance) await blast.Delay(SecondsPerTile * (distance - 1));
        blast.Report(tile);
    }
}
