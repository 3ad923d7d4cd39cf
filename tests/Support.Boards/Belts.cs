namespace Coppermere.Support;

/// <summary>Adds conveyor belts to a loaded board.</summary>
public static class Belts
{
    /// <summary>
    /// Adds a belt from the first tile to the last. A belt continues another belt if its first tile has the same target index as the last tile
    /// of the other one. 0 connects nothing.
    /// </summary>
    public static void Lay(int beginTarget, int endTarget, params Tile[] tiles)
    {
        for (var i = 0; i < tiles.Length; i++)
        {
            var (isBegin, isEnd) = (i == 0, i == tiles.Length - 1);
            var output = isEnd ? tiles[i - 1].GetDirection(tiles[i]) : tiles[i].GetDirection(tiles[i + 1]);
            var input = isBegin ? output.Opposite() : tiles[i].GetDirection(tiles[i - 1]);
            tiles[i].SetEntity(new NormalConveyor(isBegin ? PathType.BEGIN : isEnd ? PathType.END : PathType.MIDDLE, input, output,
                isBegin ? beginTarget : isEnd ? endTarget : 0));
        }
    }

    /// <summary>Adds a clockwise ring of four tiles, with <paramref name="tile"/> at the lower left.</summary>
    public static void LayRing(Tile tile)
    {
        var (up, right, corner) = (tile.Up!, tile.Right!, tile.UpRight!);
        corner.AddOrUpdateEntity(new ClockwiseConveyor(PathType.BEGIN, Direction.LEFT, Direction.DOWN));
        right.AddOrUpdateEntity(new ClockwiseConveyor(PathType.MIDDLE, Direction.UP, Direction.LEFT));
        tile.AddOrUpdateEntity(new ClockwiseConveyor(PathType.MIDDLE, Direction.RIGHT, Direction.UP));
        up.AddOrUpdateEntity(new ClockwiseConveyor(PathType.END, Direction.DOWN, Direction.RIGHT));
    }
}
