using Dovudaz.BaseSerializer;

namespace Dovudaz;

/// <summary>Resizes levels. The original board is not changed.</summary>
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
    /// Adds or removes one row or column. Creators in the top row stay in the top row, with an open tile below them if a row is added
    /// above. Other new tiles are closed in a new top row, and elsewhere like their neighbors: open, closed or with a creator.
    /// </summary>
    /// <exception cref="InvalidDataException">The new board would be empty or too large.</exception>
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

    /// <summary>Resizes the board; its upper left corner stays where it is.</summary>
    /// <inheritdoc cref="Resize(ResizeOption, IGameController)"/>
    public static EditGameController Resize(int newWidth, int newHeight, IGameController board) =>
        Copy(board, newWidth, newHeight, up: newHeight - board.Height);

    // Copies the board and moves its content by some columns and rows.
    private static EditGameController Copy(IGameController board, int width, int height, int right = 0, int up = 0)
    {
        var old = new EditGameController(board.Initializer);
        LevelConverter.Load(LevelConverter.Save(board), old);
        foreach (var (tile, entity) in old.Tiles.SelectMany(tile => tile.Entities.ToArray(), (tile, entity) => (tile, entity)).ToArray())
        {
            var isCutInHalf = entity is IRect rect && tile.IsRootInRect(rect) && !rect.GetTiles(old).TrueForAll(IsKept);
            if (isCutInHalf) entity.UndoApply(old, tile);
        }

        var level = LevelConverter.Save(old);
        var tiles = level.Tiles!;
        level.Tiles = [.. Enumerable.Range(0, Math.Max(0, width * height)).Select(index => MakeTile(index % width, index / width))];
        (level.Width, level.Height) = (width, height);

        // A top row with creators is hidden: the sections that the camera shows end below it.
        var hiddenRows = old.Tiles.Exists(tile => tile.Y == old.Height - 1 && tile.HasCreator()) ? 1 : 0;
        foreach (var area in CameraGlobalSetting.SectionsOf(level))
            (area.X, area.Y) = (area.X.MoveWith(old.Width, width, right), area.Y.MoveWith(old.Height, height, up, hiddenRows));
        var copy = new EditGameController(board.Initializer);
        LevelConverter.Load(level, copy);
        return copy;

        bool IsKept(Tile tile)
        {
            var (x, y) = (tile.X + right, tile.Y + up);
            return x >= 0 && x < width && y >= 0 && y < height && FormerTile(x, y) == tile;
        }

        // Returns the old tile that moves to this position; null if there was none, or if it was a creator that stays in the top row.
        Tile? FormerTile(int x, int y)
        {
            if (old.GetTile(x - right, old.Height - 1) is { } top && top.HasCreator())
            {
                if (y == height - 1) return top;
                if (y - up == top.Y) return null;
            }

            return old.GetTile(x - right, y - up);
        }

        TileData? MakeTile(int x, int y)
        {
            if (FormerTile(x, y) is { } tile) return MoveTo(x, y, tiles[tile.Index]!);
            if (y - up >= old.Height) return new() { Entities = [], DropDirections = [Direction.DOWN] };
            if (old.GetTile(x - right, y - up) is not null) return CreateOpenTile(old, Direction.DOWN); // its creator has moved to the new top row
            var edge = old.GetTile(Math.Clamp(x - right, 0, old.Width - 1), Math.Max(y - up, 0))!;
            return edge.HasCreator() ? MoveTo(x, y, tiles[edge.Index]!)
                : edge.Visible ? CreateOpenTile(old, [.. edge.DropDirections])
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

    private static TileData CreateOpenTile(IGameController board, params List<Direction> dropDirections)
    {
        var fruit = board.CreateEntity(EntityIndex.NORMAL_PIECE);
        if (fruit is IColor colored) colored.Color = ColorIndex.RANDOM;
        return new() { Visible = true, CanPassThroughPiece = true, DropDirections = dropDirections, Entities = [fruit] };
    }
}
