namespace Coppermere.Support;

/// <summary>Gives each column its own random colors, so that it doesn't matter which column needs a piece first.</summary>
public sealed class ColumnColors(int seed) : ICreatorColorStrategy
{
    private readonly Dictionary<int, Random> _columns = [];

    public ColorIndex CalculateRandomColor(IPlayGameController controller, Tile parentTile, Tile dropToTile)
    {
        if (!_columns.TryGetValue(parentTile.Index, out var column)) _columns.Add(parentTile.Index, column = new(seed * 100 + parentTile.Index));
        return new(column.Next(6));
    }
}
