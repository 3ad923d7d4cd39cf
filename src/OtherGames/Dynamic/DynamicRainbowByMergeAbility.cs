/*
 * Runs a rainbow merge in two phases. First, a lazy search hands one tile at a time to SendBeams,
 * which locks it and waits for its beam before asking for the next. Then the rainbow's neighbors
 * are splashed if requested, and the locked tiles are hit in the order they were found. Color has
 * to be a real color before Run, or the search throws.
 */
namespace Dovudaz;

/// <summary>Ability of a rainbow merged with a colored piece: hits all normal pieces of that color, including those that fall in later.</summary>
public class DynamicRainbowByMergeAbility(bool splashOnActivatedTile) : DynamicRainbowAbility(splashOnActivatedTile), IRainbowByMergeAbility
{
    public virtual ColorIndex Color { get; set; }

    public override bool CanUseAbility(IPlayGameController controller, Tile[] targets) => targets.Length == 3;

    public override async Task Run(IPlayGameController controller, Tile[] targets)
    {
        if (Array.Find(targets, tile => tile.HasEntity(EntityIndex.RAINBOW_PIECE)) is not { } rainbow) return;

        TileOnActivated = rainbow;
        MergeSpread(targets[1].HasSpread() || targets[2].HasSpread());
        rainbow.DestroyEntity(Layer.PIECE);
        rainbow.LockDrop();
        await SendBeamsAndHit(controller, rainbow);
        rainbow.UnlockDrop();
    }

    protected virtual bool HasConvertTargetEntity(Tile tile) =>
        tile.HasEntity(EntityIndex.NORMAL_PIECE) || tile.HasEntity(EntityIndex.CHAMELEON_PIECE);

    protected virtual bool CanAffectTile(Tile tile, ColorIndex searchColor) =>
        DefaultRainbowConvertStrategy.CanAffectTile(tile) && HasConvertTargetEntity(tile) && tile.GetColor() == searchColor;

    /// <summary>Repeats the search until a whole pass over the board finds no tile.</summary>
    protected virtual IEnumerable<Tile> EnumerateAffectedTiles(IPlayGameController controller, ColorIndex searchColor)
    {
        if (!searchColor.IsReal) throw new ArgumentOutOfRangeException(nameof(searchColor), $"searchColor={searchColor}");

        // Ends only after a pass without a find, so CanAffectTile has to reject a tile that
        // SendBeams has locked. If pass 1 finds three tiles and a fourth falls in behind the scan,
        // pass 2 finds it and pass 3 ends the search.
        for (var isFound = true; isFound;)
        {
            isFound = false;
            foreach (var tile in controller.PlayingTiles)
            {
                if (!CanAffectTile(tile, searchColor)) continue;

                isFound = true;
                yield return tile;
            }
        }
    }

    private async Task SendBeamsAndHit(IPlayGameController controller, Tile start)
    {
        var lockedTiles = await SendBeams(controller, EnumerateAffectedTiles(controller, Color).Select(tile => (tile, false)), (_, _) => { });
        if (SplashOnActivatedTile) start.Splash(controller, HitType.RAINBOW, this);
        foreach (var tile in lockedTiles)
        {
            // Unlocks one tile at a time, so later tiles in the list are still locked while this
            // one is hit.
            tile.UnlockRainbow();
            tile.Hit(controller, HitType.RAINBOW, this, HasSpread);
        }
    }
}
