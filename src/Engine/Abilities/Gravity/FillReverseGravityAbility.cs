/*
 * Grows the reverse gravity region in passes, one per step of FillLength. Each pass first collects
 * the fillable tiles that border the region, directly or through a portal, and then spreads panels
 * from them. Afterwards all controller states are initialized again, even if nothing was filled.
 */
namespace Dovudaz;

/// <summary>Raises the upper edge of the region where pieces rise instead of falling, by the number of rows that the level sets.</summary>
public class FillReverseGravityAbility : Ability
{
    public override Task Run(IPlayGameController controller, Tile[] targets)
    {
        var setting = controller.GetGlobalSetting<ReverseGravityGlobalSetting>(GlobalSettingIndex.REVERSE_GRAVITY);
        // Without the setting the comparison with null is false, so no pass runs. With a
        // FillLength of 2, the second pass starts from the border that the first one left.
        for (var step = 0; step < setting?.Parameter.FillLength; step++) Fill(controller);
        foreach (var state in controller.States) state.InitializeAfterLoad(controller);
        return Task.CompletedTask;
    }

    private static void Fill(IPlayGameController controller)
    {
        var entrances = controller.Tiles.FindAll(tile => tile.IsReverseGravity())
            .ConvertAll(tile => tile.GetEntity<ReverseGravityEntrancePortal>());
        // Collected in full before any panel is placed; otherwise new panels would count as region
        // and one pass could climb several rows.
        var border = controller.Tiles.FindAll(tile =>
            CanFill(tile) && (tile.IsRightBeforeReverseGravity() || IsBehindPortal(entrances, tile)));
        if (border.Count == 0) return;

        foreach (var tile in border) Extend(tile);
        foreach (var tile in controller.Tiles)
        {
            if (tile.GetEntity<ReverseGravityPanel>() is { } panel) controller.OnChangeEntity(tile, panel);
        }
    }

    private static bool CanFill(Tile tile) => tile.CanDropped() && !tile.IsReverseGravity();

    private static bool IsBehindPortal(List<ReverseGravityEntrancePortal?> entrances, Tile tile) =>
        tile.GetEntity<ReverseGravityExitPortal>() is { } exit && entrances.Exists(entrance => entrance?.CheckTarget(exit) == true);

    /// <summary>
    /// Sets the panel before visiting neighbors, so that CanFill rejects this tile when they look
    /// back and the recursion ends.
    /// </summary>
    private static void Extend(Tile tile)
    {
        tile.SetEntity(new ReverseGravityPanel());
        foreach (var neighbor in tile.AdjacentTiles)
        {
            // A neighbor that drops onto this tile lies upstream and is left for a later pass; one
            // beside it is filled now.
            var fallsHere = neighbor.DropDirections.Any(direction => neighbor.Next(direction) == tile);
            if (CanFill(neighbor) && !fallsHere) Extend(neighbor);
        }
    }
}
