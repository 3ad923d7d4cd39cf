namespace Dovudaz;

/// <summary>Shields the tiles behind the current tile from another ability, as seen from the tile where that ability was activated.</summary>
public class AddResistanceOnTileAbility(Ability hitAbility, Tile currentTile) : Ability
{
    public override bool CanUseAbility(IPlayGameController controller, Tile[] targets) => true;

    public override Task Run(IPlayGameController controller, Tile[] targets)
    {
        if (hitAbility.TileOnActivated is not { } start) return Task.CompletedTask;

        var (dx, dy) = (currentTile.X - start.X, currentTile.Y - start.Y);
        AddResistance(controller, dx, dy);
        return Task.CompletedTask;
    }

    /// <param name="dx">Columns from the tile where the ability was activated to the current one; positive to the right.</param>
    /// <param name="dy">Rows from the tile where the ability was activated to the current one; positive upward.</param>
    protected virtual void AddResistance(IPlayGameController controller, int dx, int dy)
    {
        var (stepX, stepY) = (Step(dx), Step(dy));
        if (dx != 0) AddRay(controller, stepX, 0);
        if (dy != 0) AddRay(controller, 0, stepY);
        if (Math.Abs(dx) == Math.Abs(dy)) AddRay(controller, stepX, stepY);
    }

    private void AddRay(IPlayGameController controller, int stepX, int stepY)
    {
        var steps = 1;
        while (Shield(controller, stepX * steps, stepY * steps)) steps++;
    }

    /// <summary>Shields the tile at this distance from the current one. Returns false if there is no such tile.</summary>
    protected bool Shield(IPlayGameController controller, int x, int y)
    {
        if (controller.GetTile(currentTile.X + x, currentTile.Y + y) is not { } tile) return false;

        tile.AddResistanceFromAbility(hitAbility);
        return true;
    }

    protected static int Step(int difference) => difference > 0 ? 1 : -1;
}

/// <summary>Like <see cref="AddResistanceOnTileAbility"/>, but the shielded area gets wider with the distance.</summary>
public sealed class AddWideResistanceOnTileAbility(Ability hitAbility, Tile currentTile)
    : AddResistanceOnTileAbility(hitAbility, currentTile)
{
    protected override void AddResistance(IPlayGameController controller, int dx, int dy)
    {
        if (dx != 0 && dy != 0) AddCorner(controller, Step(dx), Step(dy));
        else if (dx != 0) AddWedge(controller, Step(dx), 0);
        else if (dy != 0) AddWedge(controller, 0, Step(dy));
    }

    private void AddWedge(IPlayGameController controller, int stepX, int stepY)
    {
        for (var steps = 1; Shield(controller, stepX * steps, stepY * steps); steps++)
        {
            for (var offset = -steps; offset <= steps; offset++)
                Shield(controller, stepX * steps + stepY * offset, stepY * steps + stepX * offset);
        }
    }

    private void AddCorner(IPlayGameController controller, int stepX, int stepY)
    {
        Shield(controller, stepX, 0);
        Shield(controller, 0, stepY);
        for (var steps = 1; Shield(controller, stepX * steps, stepY * steps); steps++)
        {
            for (var offset = 1; offset <= steps; offset++)
            {
                Shield(controller, stepX * (steps + offset), stepY * steps);
                Shield(controller, stepX * steps, stepY * (steps + offset));
            }
        }
    }
}
