namespace Dovudaz;

/// <summary>A row and a column.</summary>
public class RemoveCrossAbility(bool includeCenter) : RayAbility(Straight, includeCenter: includeCenter)
{
    public override HitType HitType => HitType.LINE;
}

/// <summary>Three rows and three columns.</summary>
public class RemoveWideCrossAbility : HitAbility
{
    // Where each walk starts beside the centre, and where it goes. The corner tiles belong to the rows.
    private static readonly (Direction Start, Direction Ray)[] Rays =
    [
        (Direction.NONE, Direction.LEFT), (Direction.NONE, Direction.RIGHT),
        (Direction.UP, Direction.LEFT), (Direction.UP, Direction.RIGHT),
        (Direction.DOWN, Direction.LEFT), (Direction.DOWN, Direction.RIGHT),
        (Direction.NONE, Direction.UP), (Direction.NONE, Direction.DOWN),
        (Direction.UP_LEFT, Direction.UP), (Direction.DOWN_LEFT, Direction.DOWN),
        (Direction.UP_RIGHT, Direction.UP), (Direction.DOWN_RIGHT, Direction.DOWN),
    ];

    public override HitType HitType => HitType.LINE;

    public override List<Tile> CalculateAffectedTiles(IPlayGameController controller, Tile startTile)
    {
        List<Tile> tiles = [startTile];
        foreach (var (start, ray) in Rays)
        {
            var from = start == Direction.NONE ? startTile : startTile.Next(start);
            TileSearchUtility.FindAdjacentTile(controller, from, ray, tiles);
        }

        return tiles;
    }
}

/// <summary>All eight directions.</summary>
public class RemoveLineAndCrossAbility() : RayAbility([.. Straight, .. Diagonal], includeCenter: true);

/// <summary>The four neighbours.</summary>
public class RemoveShortCrossAbility(bool hasFlyAbility) : RayAbility(Straight, length: 1)
{
    public bool HasFlyAbility => hasFlyAbility;

    public override bool CanUseAbility(IPlayGameController controller, Tile[] targets) =>
        targets.Length == 1 && base.CanUseAbility(controller, targets);
}

/// <summary>The four neighbours, for a kind that breaks together with its like beside it.</summary>
public class RemoveSameAdjacentPieceAbility(EntityIndex entityIndex) : RayAbility(Straight, length: 1)
{
    public EntityIndex EntityIndex => entityIndex;
}
