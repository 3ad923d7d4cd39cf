namespace Dovudaz.BossStrategy;

/// <summary>A jump that is planned.</summary>
/// <param name="FromTile">The root tile before it; null for a boss that comes onto the board.</param>
/// <param name="ToTile">The root tile after it.</param>
/// <param name="NewMoveDirection">Where the boss heads from then on; none when that stays as it is.</param>
public sealed record JumpMoveData(Entity TargetEntity, Tile? FromTile, Tile ToTile, Direction InitialDirection, Direction NewMoveDirection)
{
    public bool IsNewSpawn => FromTile is null;

    /// <summary>It leaves the board on one side and comes in on another.</summary>
    public bool IsOutAndIn => NewMoveDirection != Direction.NONE;

    public bool ComeFromOutOfBoard => IsOutAndIn || IsNewSpawn;

    public List<Tile>? CalculateFromTiles(IGameController controller) => FromTile is null ? null : TilesAt(FromTile, controller);

    public List<Tile> CalculateToTiles(IGameController controller) => TilesAt(ToTile, controller);

    private List<Tile> TilesAt(Tile root, IGameController controller) =>
        TargetEntity is IRect rect ? rect.GetTilesAt(controller, root.X, root.Y) : [root];
}
