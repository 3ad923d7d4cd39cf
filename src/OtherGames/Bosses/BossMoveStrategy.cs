namespace Dovudaz.BossStrategy;

/// <summary>Rules for where a boss lands next: some tiles further in its direction. If there is no room, it enters again from an edge of the board.</summary>
public class BossMoveStrategy
{
    private const int MaxPercent = 100;

    /// <returns>Null if there is no room for the boss.</returns>
    /// <exception cref="InvalidOperationException">The game has no settings for bosses.</exception>
    public JumpMoveData? CreateMoveData(IPlayGameController controller, BossPiece boss, IReadOnlyList<BossPiece> allBosses)
    {
        var setting = controller.GetGlobalSetting<BossGlobalSetting>(GlobalSettingIndex.BOSS)?.Parameter
            ?? throw new InvalidOperationException("BossGlobalSetting is null!!");
        var others = allBosses.Where(other => other != boss).ToArray();
        var direction = boss.Direction;
        if (boss.JustCreated)
            return direction.IsStraight() && FindEntry(controller, boss, direction, others) is { } entry ? new(boss, null, entry, direction, direction) : null;

        var root = controller.GetTile(boss.X, boss.Y)!;
        if (FindAhead(controller, boss, root, setting.MoveTiles, others) is { } ahead) return new(boss, root, ahead, direction, Direction.NONE);

        if (!direction.IsStraight()) return null;

        var newDirection = controller.Random.Next(0, MaxPercent) < setting.DirectionChangeProbability ? direction.Opposite() : direction;
        return FindEntry(controller, boss, newDirection, others) is { } next ? new(boss, root, next, direction, newDirection) : null;
    }

    /// <summary>Checks whether the boss fits on the board with its lower left corner at this position.</summary>
    /// <param name="others">The other bosses. The lanes they move in must stay free.</param>
    protected virtual bool CanPlace(IPlayGameController controller, BossPiece boss, int x, int y, IReadOnlyList<BossPiece> others)
    {
        var tiles = boss.GetTilesAt(controller, x, y);
        return tiles.Count == boss.Width * boss.Height && tiles.TrueForAll(tile =>
            tile.Visible && !tile.IsLocked() && controller.IsInsideCurrentCamera(tile) && !tile.PreventBossMove()
            && !others.Any(other => IsOnLane(other, tile)));
    }

    private static bool IsOnLane(BossPiece boss, Tile tile) => boss.Direction switch
    {
        Direction.DOWN or Direction.UP => tile.X >= boss.X && tile.X < boss.X + boss.Width,
        Direction.LEFT or Direction.RIGHT => tile.Y >= boss.Y && tile.Y < boss.Y + boss.Height,
        _ => false,
    };

    private Tile? FindAhead(IPlayGameController controller, BossPiece boss, Tile root, int distance, BossPiece[] others)
    {
        for (var tile = controller.GetTile(root, boss.Direction, distance); tile is not null; tile = tile.Next(boss.Direction))
        {
            var bossTiles = boss.GetTilesAt(controller, tile.X, tile.Y);
            if (bossTiles.Count < boss.Width * boss.Height || !bossTiles.TrueForAll(controller.IsInsideCurrentCamera)) return null;
            if (CanPlace(controller, boss, tile.X, tile.Y, others)) return tile;
        }

        return null;
    }

    /// <summary>Finds room for a boss that enters the board, as close as possible to the edge behind it.</summary>
    private Tile? FindEntry(IPlayGameController controller, BossPiece boss, Direction direction, BossPiece[] others)
    {
        var (columns, rows) = (controller.Width - boss.Width + 1, controller.Height - boss.Height + 1);
        if (columns < 1 || rows < 1) return null;

        var isVertical = direction is Direction.DOWN or Direction.UP;
        var (depth, breadth) = isVertical ? (rows, columns) : (columns, rows);
        var breadthOffsets = Enumerable.Range(0, breadth).Shuffle(controller.Random).ToArray();
        for (var step = 0; step < depth; step++)
        {
            var depthOffset = direction is Direction.DOWN or Direction.LEFT ? depth - 1 - step : step;
            foreach (var breadthOffset in breadthOffsets)
            {
                var (x, y) = isVertical ? (breadthOffset, depthOffset) : (depthOffset, breadthOffset);
                if (CanPlace(controller, boss, x, y, others)) return controller.GetTile(x, y);
            }
        }

        return null;
    }
}
