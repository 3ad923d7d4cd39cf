namespace Dovudaz;

/// <summary>An ability that can list the tiles it would hit from a start tile.</summary>
public interface ICalculableRangeAbility
{
    List<Tile> CalculateAffectedTiles(IPlayGameController controller, Tile startTile);
}

/// <summary>Base class of abilities that hit a set of tiles.</summary>
public abstract class HitAbility : Ability, ICalculableRangeAbility
{
    public virtual HitType HitType => HitType.ABILITY;

    public override Task Run(IPlayGameController controller, Tile[] targets)
    {
        if (targets is not [var target, ..]) return Task.CompletedTask;

        ActivateOn(target);
        return Release(ShowOnTiles(controller, targets, CalculateAffectedTiles(controller, target),
            tile => tile.Hit(controller, HitType, this, HasSpread)));
    }

    /// <summary>Returns each tile once, in the order of the hits.</summary>
    public abstract List<Tile> CalculateAffectedTiles(IPlayGameController controller, Tile startTile);
}
