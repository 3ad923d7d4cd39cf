namespace Dovudaz;

public interface ICreatorColorStrategy
{
    ColorIndex CalculateRandomColor(IPlayGameController controller, Tile parentTile, Tile dropToTile);
}

/// <summary>Chooses the colors of new pieces by the level's weights alone.</summary>
public sealed class SimpleCreatorColorStrategy : ICreatorColorStrategy
{
    public ColorIndex CalculateRandomColor(IPlayGameController controller, Tile parentTile, Tile dropToTile) =>
        controller.CalculateRandomColor();
}
