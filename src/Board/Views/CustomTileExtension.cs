namespace Custom;

/// <summary>Spreads explosions over the board from tile to tile.</summary>
public static class CustomTileExtension
{
    public const float SecondsPerTile = 0.05f;

    /// <summary>Returns the number of steps between two tiles. A diagonal step counts as two.</summary>
    public static int DistanceTo(this Tile tile, Tile other) => Math.Abs(tile.X - other.X) + Math.Abs(tile.Y - other.Y);

    /// <summary>Waits until an explosion at <paramref name="originTile"/> reaches this tile.</summary>
    public static Task DelayFromDistance(this Tile tile, Tile originTile, CancellationToken stop = default) =>
        World.Current.Waits.Seconds(tile.DistanceTo(originTile) * SecondsPerTile, stop);

    /// <summary>Pushes the tile's pieces away from an explosion when its shock wave arrives. While they move, nothing falls on this tile.</summary>
    /// <param name="distanceOffset">Distance in tiles that the wave reaches without delay.</param>
    /// <param name="strengthMultiplier">1 is normal.</param>
    public static void DoShockWaveMove(this Tile tile, PlayGameView view, Tile originTile, int distanceOffset = 1, float strengthMultiplier = 1)
    {
        if (!tile.IsLocked() && tile.CanMove()) Wobble(tile, view, originTile, distanceOffset, strengthMultiplier).Forget();
    }

    private static async Task Wobble(Tile tile, PlayGameView view, Tile originTile, int distanceOffset, float strengthMultiplier)
    {
        var tuning = GameParametersManager.Instance;
        var secondsPerTile = tuning.ShockWaveDuration * tuning.ShockWaveTransmissionTiming;
        var distance = Math.Max(0, tile.DistanceTo(originTile) - distanceOffset);
        await view.World.Waits.Seconds(secondsPerTile * distance, view.Controller.CancellationToken);
        if (view.GetTileView(tile) is not { } wobbling || view.GetTileView(originTile) is not { } origin) return;

        tile.LockDrop();
        try
        {
            await wobbling.AnimateShockWave(strengthMultiplier, origin.Thing.WorldPosition);
        }
        finally
        {
            tile.UnlockDrop();
        }
    }
}
