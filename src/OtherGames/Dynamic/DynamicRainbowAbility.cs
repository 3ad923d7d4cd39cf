namespace Dovudaz;

/// <param name="TargetEntity">Piece on the target tile when the beam was sent.</param>
/// <param name="Order">Index of the beam, from 0 for each rainbow.</param>
public sealed record RainbowBeamData(Tile StartTile, Tile TargetTile, Entity? TargetEntity, int Order);

/// <summary>Shows dynamic rainbows. Implemented by a session's view, or by one of the view's handlers.</summary>
public interface IDynamicRainbowAbilityHandler
{
    Task OnAppearDynamicRainbow(DynamicRainbowAbility ability);

    /// <summary>Shows one beam. The search for the next tile starts when the returned task completes.</summary>
    Task OnRainbowBeam(RainbowBeamData beamData);

    Task OnDisappearDynamicRainbow(DynamicRainbowAbility ability);
}

/// <summary>
/// Base class of rainbows that search for their tiles one by one while their beams are shown, so that they also hit pieces that
/// fall in later. Each tile is locked when it is found. At the end, all tiles are hit together.
/// </summary>
public abstract class DynamicRainbowAbility(bool splashOnActivatedTile) : Ability
{
    /// <summary>Also hits the neighbors of the rainbow's own tile at the end.</summary>
    public bool SplashOnActivatedTile => splashOnActivatedTile;

    /// <summary>Sends a beam to each tile and locks it. Returns the locked tiles.</summary>
    /// <param name="tiles">Search for tiles on the changing board. Each tile is locked before the next one is requested.</param>
    /// <param name="onBeam">Called when a beam has reached its tile.</param>
    protected async Task<List<Tile>> SendBeams(IPlayGameController controller, IEnumerable<(Tile Tile, bool IsConvert)> tiles, Action<Tile, bool> onBeam)
    {
        List<Tile> lockedTiles = [];
        await Notify(handler => handler.OnAppearDynamicRainbow(this));
        foreach (var (tile, isConvert) in tiles)
        {
            tile.LockRainbow();
            lockedTiles.Add(tile);
            await Notify(handler => handler.OnRainbowBeam(new(TileOnActivated!, tile, tile.Piece, lockedTiles.Count - 1)));
            onBeam(tile, isConvert);
        }

        await Notify(handler => handler.OnDisappearDynamicRainbow(this));
        return lockedTiles;

        Task Notify(Func<IDynamicRainbowAbilityHandler, Task> show) => GuardedView.CallHandler(controller, show);
    }
}
