namespace Dovudaz;

/// <summary>A shot that destroys every piece in its way, whatever its durability.</summary>
public sealed class DirectionClearAbility(Direction clearDirection) : Ability
{
    public Direction ClearDirection => clearDirection;

    public override async Task Run(IPlayGameController controller, Tile[] targets)
    {
        if (targets is not [var start, ..] || start.Piece?.GetParameter() is not DirectionClearParameter) return;

        ActivateOn(start);
        List<Tile> way = [];
        TileSearchUtility.FindAdjacentTile(controller, start, clearDirection, way);
        await HandOver(controller, targets, way.FindAll(tile => tile.Piece?.CanDestroy() == true),
            tile => tile.HitInfinite(controller, HitType.ABILITY, this, HasSpread));
    }
}
