namespace Dovudaz;

/// <summary>Whatever lies behind a tile, seen from where another ability went off, is safe from that ability.</summary>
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

    /// <param name="dx">How far this tile is to the right of the start of the ability.</param>
    /// <param name="dy">How far it is above that start.</param>
    protected virtual void AddResistance(IPlayGameController controller, int dx, int dy)
    {
        var (stepX, stepY) = (Step(dx), Step(dy));
        if (dx != 0) AddRay(controller, stepX, 0);
        if (dy != 0) AddRay(controller, 0, stepY);
        if (Math.Abs(dx) == Math.Abs(dy)) AddRay(controller, stepX, stepY);
    }

    private void AddRay(IPlayGameController controller, int stepX, int stepY)
    {
        for (var steps = 1; Resist(controller, stepX * steps, stepY * steps); steps++)
        {
        }
    }

    /// <summary>Protects the tile at a distance from this one; false where there is none.</summary>
    protected bool Resist(IPlayGameController controller, int x, int y)
    {
        if (controller.GetTile(currentTile.X + x, currentTile.Y + y) is not { } tile) return false;

        tile.AddResistanceFromAbility(hitAbility);
        return true;
    }

    protected static int Step(int difference) => difference > 0 ? 1 : -1;
}

/// <summary>Protects a wedge that grows wider with the distance.</summary>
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
        for (var steps = 1; Resist(controller, stepX * steps, stepY * steps); steps++)
        {
            for (var aside = -steps; aside <= steps; aside++)
                Resist(controller, stepX * steps + stepY * aside, stepY * steps + stepX * aside);
        }
    }

    private void AddCorner(IPlayGameController controller, int stepX, int stepY)
    {
        Resist(controller, stepX, 0);
        Resist(controller, 0, stepY);
        for (var steps = 1; Resist(controller, stepX * steps, stepY * steps); steps++)
        {
            for (var further = 1; further <= steps; further++)
            {
                Resist(controller, stepX * (steps + further), stepY * steps);
                Resist(controller, stepX * steps, stepY * (steps + further));
            }
        }
    }
}
