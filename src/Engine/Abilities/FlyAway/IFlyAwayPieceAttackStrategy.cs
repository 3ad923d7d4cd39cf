namespace Dovudaz;

/// <summary>Decides where fly-away pieces fly.</summary>
public interface IFlyAwayPieceAttackStrategy
{
    /// <summary>Up to so many tiles, the best first. Every candidate costs one draw.</summary>
    List<Tile> GetTargetTilesOrderByPriority(IPlayGameController controller, int searchCount, IReadOnlyCollection<Tile> ignoreTiles,
        Ability ability);
}
