namespace Dovudaz.BossStrategy;

/// <summary>Movement of a boss to other tiles.</summary>
/// <param name="FromTile">Lower left tile before the jump; null for a new boss.</param>
/// <param name="ToTile">Lower left tile after the jump.</param>
/// <param name="NewMoveDirection">Direction in which the boss enters the board; NONE if it only jumps to other tiles of the board.</param>
public sealed record JumpMoveData(Entity TargetEntity, Tile? FromTile, Tile ToTile, Direction InitialDirection, Direction NewMoveDirection)
{
    public bool IsNewSpawn => FromTile is null;

    /// <summary>The boss enters the board from outside. Unless it is new, it leaves the board first.</summary>
    public bool IsOutAndIn => NewMoveDirection != Direction.NONE;

    public bool ComeFromOutOfBoard => IsOutAndIn || IsNewSpawn;

    public List<Tile>? CalculateFromTiles(IGameController controller) => FromTile is null ? null : TilesAt(FromTile, controller);

    public List<Tile> CalculateToTiles(IGameController controller) => TilesAt(ToTile, controller);

    private List<Tile> TilesAt(Tile root, IGameController controller) =>
        TargetEntity is IRect rect ? rect.GetTilesAt(controller, root.X, root.Y) : [root];
}
