namespace Dovudaz;

public interface ICreatorColorStrategy
{
    ColorIndex CalculateRandomColor(IPlayGameController controller, Tile parentTile, Tile dropToTile);
}

/// <summary>Uses only the level's weights.</summary>
public sealed class SimpleCreatorColorStrategy : ICreatorColorStrategy
{
    public ColorIndex CalculateRandomColor(IPlayGameController controller, Tile parentTile, Tile dropToTile) =>
        controller.CalculateRandomColor();
}
