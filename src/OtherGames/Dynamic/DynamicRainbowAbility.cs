namespace Dovudaz;

/// <param name="TargetEntity">Piece on the target tile when the beam was sent.</param>
/// <param name="Order">Index of the beam within the whole run.</param>
public sealed record RainbowBeamData(Tile StartTile, Tile TargetTile, Entity? TargetEntity, int Order);

/// <summary>Implemented by a session's view to show dynamic rainbows.</summary>
public interface IDynamicRainbowAbilityHandler
{
    Task OnAppearDynamicRainbow(DynamicRainbowAbility ability);

    /// <summary>Shows one beam. The search for the next tile starts when the returned task completes.</summary>
    Task OnRainbowBeam(RainbowBeamData beamData);

    Task OnDisappearDynamicRainbow(DynamicRainbowAbility ability);
}

/// <summary>
/// Rainbow that finds its tiles one by one while its beams are shown, so that it also hits pieces that fall in later. It
/// locks each tile it finds, and hits them all together at the end.
/// </summary>
public abstract class DynamicRainbowAbility(bool splashOnActivatedTile) : Ability
{
    /// <summary>Also hits the neighbors of the rainbow's own tile at the end.</summary>
    public bool SplashOnActivatedTile => splashOnActivatedTile;

    /// <param name="tiles">Searches the board until nothing more is found. Each tile is locked before the next one is requested.</param>
    /// <param name="onBeam">Called when a beam has reached its tile.</param>
    protected async Task<List<Tile>> Catch(IPlayGameController controller, IEnumerable<(Tile Tile, bool IsConvert)> tiles, Action<Tile, bool> onBeam)
    {
        List<Tile> caught = [];
        await Tell(handler => handler.OnAppearDynamicRainbow(this));
        foreach (var (tile, isConvert) in tiles)
        {
            tile.LockRainbow();
            caught.Add(tile);
            await Tell(handler => handler.OnRainbowBeam(new(TileOnActivated!, tile, tile.Piece, caught.Count - 1)));
            onBeam(tile, isConvert);
        }

        await Tell(handler => handler.OnDisappearDynamicRainbow(this));
        return caught;

        Task Tell(Func<IDynamicRainbowAbilityHandler, Task> show) => GuardedView.CallHandler(controller, show);
    }
}
