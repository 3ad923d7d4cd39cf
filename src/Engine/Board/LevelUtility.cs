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

    /// <summary>
    /// Adds or removes exactly that row or column. Sources of pieces at the upper edge stay at that edge. What is new goes on with
    /// what lies beside it: open tiles, closed ones or sources; above the board it is closed.
    /// </summary>
    /// <exception cref="InvalidDataException">Nothing would be left, or the board would be too large.</exception>
    public static EditGameController Resize(ResizeOption option, IGameController board)
    {
        var (width, height) = (board.Width, board.Height);
        return option switch
        {
            ResizeOption.AddLeft => Copy(board, width + 1, height, right: 1),
            ResizeOption.RemoveLeft => Copy(board, width - 1, height, right: -1),
            ResizeOption.AddRight => Copy(board, width + 1, height),
            ResizeOption.RemoveRight => Copy(board, width - 1, height),
            ResizeOption.AddTop => Copy(board, width, height + 1),
            ResizeOption.RemoveTop => Copy(board, width, height - 1),
            ResizeOption.AddBottom => Copy(board, width, height + 1, up: 1),
            ResizeOption.RemoveBottom => Copy(board, width, height - 1, up: -1),
            _ => throw new NotImplementedException($"option={option}"),
        };
    }

    /// <summary>Keeps the upper left corner in its place.</summary>
    /// <inheritdoc cref="Resize(ResizeOption, IGameController)"/>
    public static EditGameController Resize(int newWidth, int newHeight, IGameController board) =>
        Copy(board, newWidth, newHeight, up: newHeight - board.Height);

    // What lies on the board moves by so many columns and rows.
    private static EditGameController Copy(IGameController board, int width, int height, int right = 0, int up = 0)
    {
        var old = new EditGameController(board.Initializer);
        LevelConverter.Load(LevelConverter.Save(board), old);
        foreach (var (tile, large) in old.Tiles.SelectMany(tile => tile.Entities.ToArray(), (tile, entity) => (tile, entity)).ToArray())
            if (large is IRect rect && tile.IsRootInRect(rect) && !rect.GetTiles(old).TrueForAll(Stays)) large.UndoApply(old, tile); // half of it can't be

        var level = LevelConverter.Save(old);
        var tiles = level.Tiles!;
        level.Tiles = [.. Enumerable.Range(0, Math.Max(0, width * height)).Select(place => MakeTile(place % width, place / width))];
        (level.Width, level.Height) = (width, height);
        var rim = old.Tiles.Exists(tile => tile.Y == old.Height - 1 && tile.HasCreator()) ? 1 : 0; // players needn't see sources
        foreach (var area in CameraGlobalSetting.SectionsOf(level))
            (area.X, area.Y) = (area.X.MoveWith(old.Width, width, right), area.Y.MoveWith(old.Height, height, up, rim));
        var copy = new EditGameController(board.Initializer);
        LevelConverter.Load(level, copy);
        return copy;

        bool Stays(Tile tile) => (tile.X + right, tile.Y + up) is var (x, y) && x >= 0 && x < width && y >= 0 && y < height && FormerTile(x, y) == tile;

        // Null: there was none, or a source that has moved with the upper edge.
        Tile? FormerTile(int x, int y) =>
            old.GetTile(x - right, old.Height - 1) is { } top && top.HasCreator() && (y == height - 1 || y - up == top.Y)
                ? y == height - 1 ? top : null
                : old.GetTile(x - right, y - up);

        TileData? MakeTile(int x, int y)
        {
            if (FormerTile(x, y) is { } tile) return MoveTo(x, y, tiles[tile.Index]!);
            if (y - up >= old.Height) return new() { Entities = [], DropDirections = [Direction.DOWN] };
            if (old.GetTile(x - right, y - up) is not null) return Open(old, Direction.DOWN); // the source has left it
            var edge = old.GetTile(Math.Clamp(x - right, 0, old.Width - 1), Math.Max(y - up, 0))!;
            return edge.HasCreator() ? MoveTo(x, y, tiles[edge.Index]!)
                : edge.Visible ? Open(old, [.. edge.DropDirections])
                : new() { CanPassThroughPiece = edge.CanPassThroughPiece, DropDirections = [.. edge.DropDirections], Entities = [] };
        }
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

    private static TileData Open(IGameController board, params List<Direction> drops)
    {
        var fruit = board.CreateEntity(EntityIndex.NORMAL_PIECE);
        if (fruit is IColor colored) colored.Color = ColorIndex.RANDOM;
        return new() { Visible = true, CanPassThroughPiece = true, DropDirections = drops, Entities = [fruit] };
    }
}
