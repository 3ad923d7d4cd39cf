namespace Dovudaz;

/// <summary>One beam of a dynamic rainbow.</summary>
/// <param name="TargetEntity">The target's piece when the beam was sent.</param>
/// <param name="Order">From 0 on, over the whole run.</param>
public sealed record RainbowBeamData(Tile StartTile, Tile TargetTile, Entity? TargetEntity, int Order);

/// <summary>What a session's view implements if it wants to show dynamic rainbows.</summary>
public interface IDynamicRainbowAbilityHandler
{
    Task OnAppearDynamicRainbow(DynamicRainbowAbility ability);

    /// <summary>The next tile is looked for when this has ended.</summary>
    Task OnRainbowBeam(RainbowBeamData beamData);

    Task OnDisappearDynamicRainbow(DynamicRainbowAbility ability);
}

/// <summary>
/// A rainbow that finds its tiles one by one while its beams are shown, so that it also catches what falls in meanwhile. All
/// are held until the last is found, and hit together.
/// </summary>
public abstract class DynamicRainbowAbility(bool splashOnActivatedTile) : Ability
{
    /// <summary>At the end it hits the neighbours of its own tile.</summary>
    public bool SplashOnActivatedTile => splashOnActivatedTile;

    /// <param name="tiles">Goes over the board until nothing more is found: each tile is locked before the next is asked for.</param>
    /// <param name="onBeam">When a beam has reached its tile.</param>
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

        Task Tell(Func<IDynamicRainbowAbilityHandler, Task> show) => GuardedView.Tell(controller, show);
    }
}
