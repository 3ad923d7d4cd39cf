using Dovudaz.BaseSerializer;

namespace Dovudaz;

/// <summary>Makes levels larger or smaller. The old board stays as it is.</summary>
public static class LevelUtility
{
    public enum ResizeOption
    {
        AddLeft = 0,
        RemoveLeft = 1,
        AddRight = 2,
        RemoveRight = 3,
        AddTop = 4,
        RemoveTop = 5,
        AddBottom = 6,
        RemoveBottom = 7,
    }

    private static readonly (int X, int Y) Nowhere = (-1, -1);

    /// <summary>Adds or removes a row or a column. Creators stay on top: there the row below them goes.</summary>
    /// <exception cref="InvalidDataException">Nothing would be left, or the board would be too large.</exception>
    public static EditGameController Resize(ResizeOption option, IGameController board)
    {
        var (width, height) = (board.Width, board.Height);
        return option switch
        {
            ResizeOption.AddLeft => Copy(board, width + 1, height, (x, y) => (x - 1, y)),
            ResizeOption.RemoveLeft => Copy(board, width - 1, height, (x, y) => (x + 1, y)),
            ResizeOption.AddRight => Copy(board, width + 1, height, (x, y) => (x, y)),
            ResizeOption.RemoveRight => Copy(board, width - 1, height, (x, y) => (x, y)),
            ResizeOption.AddTop => Copy(board, width, height + 1, (x, y) => y < height ? (x, y) : CreatorAbove(x)),
            ResizeOption.RemoveTop => Copy(board, width, height - 1, (x, y) => y < height - 2 ? (x, y) : CreatorAbove(x)),
            ResizeOption.AddBottom => Copy(board, width, height + 1, (x, y) => (x, y - 1)),
            ResizeOption.RemoveBottom => Copy(board, width, height - 1, (x, y) => y > 0 ? (x, y + 1) : Nowhere),
            _ => throw new NotImplementedException($"option={option}"),
        };

        (int X, int Y) CreatorAbove(int x) => board.GetTile(x, height - 1)!.HasCreator() ? (x, height - 1) : Nowhere;
    }

    /// <summary>Keeps the upper left corner in its place.</summary>
    /// <inheritdoc cref="Resize(ResizeOption, IGameController)"/>
    public static EditGameController Resize(int newWidth, int newHeight, IGameController board) =>
        Copy(board, newWidth, newHeight, (x, y) => (x, y - newHeight + board.Height));

    private static EditGameController Copy(IGameController board, int width, int height, Func<int, int, (int X, int Y)> source)
    {
        var level = LevelConverter.Save(board);
        var old = level.Tiles!;
        level.Tiles = [];
        for (var place = 0; place < width * height; place++)
        {
            var (y, x) = Math.DivRem(place, width);
            var (oldX, oldY) = source(x, y);
            level.Tiles.Add(board.GetTile(oldX, oldY) is { } tile
                ? MoveTo(x, y, old[tile.Index]!)
                : CreateDefaultTileData(board, makeCreator: y == height - 1));
        }

        (level.Width, level.Height) = (width, height);
        var copy = new EditGameController(board.Initializer);
        LevelConverter.Load(level, copy);
        return copy;
    }

    private static TileData MoveTo(int x, int y, TileData tile) => new()
    {
        Visible = tile.Visible,
        CanPassThroughPiece = tile.CanPassThroughPiece,
        DropDirections = tile.DropDirections,
        Entities = tile.Entities!.ConvertAll(entity =>
        {
            var clone = entity?.Clone();
            if (clone is IRect rect) (rect.X, rect.Y) = (x, y);
            return clone;
        }),
    };

    private static TileData CreateDefaultTileData(IGameController board, bool makeCreator)
    {
        var entity = board.CreateEntity(makeCreator ? EntityIndex.DEFAULT_CREATOR : EntityIndex.NORMAL_PIECE);
        if (entity is IColor colored) colored.Color = ColorIndex.RANDOM;
        return new() { Visible = !makeCreator, CanPassThroughPiece = !makeCreator, DropDirection = Direction.DOWN, Entities = [entity] };
    }
}
