namespace Dovudaz;

/// <summary>Can tell which tiles it would reach from a tile.</summary>
public interface ICalculableRangeAbility
{
    List<Tile> CalculateAffectedTiles(IPlayGameController controller, Tile startTile);
}

/// <summary>Hits a set of tiles. The kinds differ in the tiles.</summary>
public abstract class HitAbility : Ability, ICalculableRangeAbility
{
    public virtual HitType HitType => HitType.ABILITY;

    public override Task Run(IPlayGameController controller, Tile[] targets)
    {
        if (targets is not [var target, ..]) return Task.CompletedTask;

        ActivateOn(target);
        return Release(HandOver(controller, targets, CalculateAffectedTiles(controller, target),
            tile => tile.Hit(controller, HitType, this, HasSpread)));
    }

    /// <summary>Each tile once, in the order in which they are hit.</summary>
    public abstract List<Tile> CalculateAffectedTiles(IPlayGameController controller, Tile startTile);
}
