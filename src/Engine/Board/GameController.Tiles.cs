/*
 * Finds tiles by index, position or step in one list stored row by row; a miss returns null.
 */
namespace Dovudaz;

// Which tile lies where.
public abstract partial class GameController
{
    /// <summary>
    /// The cast turns a negative index into a huge number, so one comparison covers both bounds.
    /// </summary>
    public Tile? GetTile(int index) => (uint)index < (uint)Tiles.Count ? Tiles[index] : null;

    public Tile? GetTile(int x, int y) => (uint)x < (uint)Width && (uint)y < (uint)Height ? GetTile(x + y * Width) : null;

    public Tile? GetTile(Tile? tile, Direction direction, int distance = 1)
    {
        var (x, y) = direction.Offset();
        return tile is null || (x, y) == (0, 0) ? null : GetTile(tile.X + x * distance, tile.Y + y * distance);
    }

    public Tile? GetConveyorTile(Tile tile, bool isPrev) => tile.GetEntity(Layer.CONVEYOR) is IConveyor conveyor
        ? GetTile(tile, isPrev ? conveyor.Input : conveyor.Output)
        : null;
}
