namespace Dovudaz;

public class RemoveCrossAbility(bool includeCenter) : RayAbility(Straight, includeCenter: includeCenter)
{
    public override HitType HitType => HitType.LINE;
}

/// <summary>Hits three rows and three columns.</summary>
public class RemoveWideCrossAbility : HitAbility
{
    // Each ray starts at the center or at one of its neighbors. The horizontal rays also hit the four tiles diagonal to the center.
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

/// <summary>Hits lines in all eight directions.</summary>
public class RemoveLineAndCrossAbility() : RayAbility([.. Straight, .. Diagonal], includeCenter: true);

/// <summary>Hits the four neighbors.</summary>
public class RemoveShortCrossAbility(bool hasFlyAbility) : RayAbility(Straight, length: 1)
{
    public bool HasFlyAbility => hasFlyAbility;

    public override bool CanUseAbility(IPlayGameController controller, Tile[] targets) =>
        targets.Length == 1 && base.CanUseAbility(controller, targets);
}

/// <summary>Hits the four neighbors, whatever their type. Used by boxes that start a chain reaction if several are side by side.</summary>
public class RemoveSameAdjacentPieceAbility(EntityIndex entityIndex) : RayAbility(Straight, length: 1)
{
    public EntityIndex EntityIndex => entityIndex;
}
