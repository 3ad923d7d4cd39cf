namespace Dovudaz;

/// <summary>Which colour a new piece gets.</summary>
public interface ICreatorColorStrategy
{
    ColorIndex CalculateRandomColor(IPlayGameController controller, Tile parentTile, Tile dropToTile);
}

/// <summary>Goes by the level's weights and nothing else.</summary>
public sealed class SimpleCreatorColorStrategy : ICreatorColorStrategy
{
    public ColorIndex CalculateRandomColor(IPlayGameController controller, Tile parentTile, Tile dropToTile) =>
        controller.CalculateRandomColor();
}
