namespace Dovudaz;

/// <summary>Chooses the targets of fly-away pieces.</summary>
public interface IFlyAwayPieceAttackStrategy
{
    /// <summary>Returns up to <paramref name="searchCount"/> tiles, the best first. Uses one random number per candidate.</summary>
    List<Tile> GetTargetTilesOrderByPriority(IPlayGameController controller, int searchCount, IReadOnlyCollection<Tile> ignoreTiles,
        Ability ability);
}
