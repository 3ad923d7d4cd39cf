using System.Data;

namespace Dovudaz;

/// <summary>One place of the board: its neighbors, its entities, and locks that block other actions while something acts on the tile.</summary>
public partial class Tile
{
    private static readonly Direction[] OnlyDown = [Direction.DOWN];

    private readonly IGameController _board;
    private readonly BoardTally _tally;
    private bool _checked;
    private int _locked;
    private int _lockedOpenToHits; // how many of the locks in _locked still let hits through
    private int _lockedDrop;
    private int _lockedFlyAway;
    private int _lockedRainbow;
    private List<Entity>? _hidden;
    private HashSet<Ability>? _resistance;

    public Tile(IGameController controller, int x, int y)
    {
        _board = controller;
        _tally = _board.Tally;
        X = x;
        Y = y;
        Index = x + y * _board.Width;
    }

    /// <summary>Creates a copy for another board, with copies of all entities.</summary>
    public Tile(IGameController controller, Tile tile) : this(controller, tile.X, tile.Y)
    {
        Visible = tile.Visible;
        CanPassThroughPiece = tile.CanPassThroughPiece;
        DropDirections = tile.DropDirections;
        LastSideDropPass = tile.LastSideDropPass;
        _checked = tile._checked;
        if (_checked) _tally.Checked++;

        for (var i = 0; i < tile.Entities.Count; i++) Put(_board.CopyOf(tile.Entities[i]));
        if (tile._hidden is { Count: > 0 } hidden) _hidden = hidden.ConvertAll(_board.CopyOf);
    }

    public IGameController Controller => _board;

    public int X { get; }

    /// <summary>Row of the tile; 0 is the bottom row.</summary>
    public int Y { get; }

    /// <summary>Index in the board's list of tiles: row by row from the bottom.</summary>
    public int Index { get; }

    /// <summary>The tile is part of the playing field.</summary>
    public bool Visible
    {
        get;
        set
        {
            field = value;
            _board.InvalidateFlow();
        }
    } = true;

    /// <summary>Pieces fall through the tile even if it isn't part of the field.</summary>
    public bool CanPassThroughPiece
    {
        get;
        set
        {
            field = value;
            _board.InvalidateFlow();
        }
    } = true;

    public EntityListWithCache Entities { get; } = new();

    public Entity? Piece => Entities.Piece;

    /// <summary>Entities temporarily removed from the tile.</summary>
    public IReadOnlyList<Entity> HideEntities => _hidden ?? (IReadOnlyList<Entity>)[];

    public Tile? Down { get; private set; }
    public Tile? DownLeft { get; private set; }
    public Tile? Left { get; private set; }
    public Tile? UpLeft { get; private set; }
    public Tile? Up { get; private set; }
    public Tile? UpRight { get; private set; }
    public Tile? Right { get; private set; }
    public Tile? DownRight { get; private set; }

    /// <summary>The existing straight neighbors: up, down, left, right.</summary>
    public Neighbors AdjacentTiles => new(Up, Down, Left, Right);

    /// <summary>The existing diagonal neighbors: lower left, lower right, upper left, upper right.</summary>
    public Neighbors DiagonalAdjacentTiles => new(DownLeft, DownRight, UpLeft, UpRight);

    /// <summary>The tile has changed and waits for the match search.</summary>
    public bool Checked
    {
        get => _checked;
        set
        {
            if (value) _tally.Changes++;
            if (value == _checked) return;

            _checked = value;
            _tally.Checked += value ? 1 : -1;
        }
    }

    /// <summary>Number of fly-away pieces in flight that will hit entities on this tile.</summary>
    public int FlyAwayCount
    {
        get
        {
            var count = 0;
            foreach (var entity in Entities) count += entity.ComingFlyAwayCount;
            return count;
        }
    }

    public Tile? Next(Direction direction) => direction switch
    {
        Direction.DOWN => Down,
        Direction.DOWN_LEFT => DownLeft,
        Direction.LEFT => Left,
        Direction.UP_LEFT => UpLeft,
        Direction.UP => Up,
        Direction.UP_RIGHT => UpRight,
        Direction.RIGHT => Right,
        Direction.DOWN_RIGHT => DownRight,
        _ => null,
    };

    /// <summary>The straight direction to a tile of the same row or column at any distance; NONE for other tiles.</summary>
    public Direction GetDirection(Tile other) => (Math.Sign(other.X - X), Math.Sign(other.Y - Y)) switch
    {
        (0, -1) => Direction.DOWN,
        (0, 1) => Direction.UP,
        (-1, 0) => Direction.LEFT,
        (1, 0) => Direction.RIGHT,
        _ => Direction.NONE,
    };

    public static bool IsAdjacent(Tile tile1, Tile tile2) =>
        Math.Abs(tile1.X - tile2.X) + Math.Abs(tile1.Y - tile2.Y) == 1;

    public int GetLockCount() => _locked;
    public bool IsLocked() => _locked > 0;
    public bool IsLockedDrop() => _lockedDrop > 0;
    public bool IsLockedFlyAway() => _lockedFlyAway > 0;
    public bool IsLockedRainbow() => _lockedRainbow > 0;

    /// <summary>Blocks falling, matching, swapping, shuffling and hits. The board isn't settled while a tile is locked.</summary>
    public void Lock()
    {
        Hold(ref _locked);
        if (EditorLogger.EnableLog) EditorLogger.Log($"Lock: {this}");
    }

    public void Unlock()
    {
        Release(ref _locked, "Locked");
        if (EditorLogger.EnableLog) EditorLogger.Log($"Unlock: {this}");
        Checked = true;
    }

    /// <summary>
    /// Locks the tile like <see cref="Lock"/>, but further hits still count. Otherwise their number would depend on the length of animations.
    /// </summary>
    public void LockOpenToHits()
    {
        _lockedOpenToHits++;
        Lock();
    }

    public void UnlockOpenToHits()
    {
        _lockedOpenToHits--;
        Unlock();
    }

    /// <summary>Stops pieces from falling into or out of the tile.</summary>
    public void LockDrop()
    {
        Hold(ref _lockedDrop);
        if (EditorLogger.EnableLog) EditorLogger.Log($"LockDrop: {this}");
    }

    public void UnlockDrop()
    {
        Release(ref _lockedDrop, "LockedDrop");
        if (EditorLogger.EnableLog) EditorLogger.Log($"UnlockDrop: {this}");
        Checked = true;
    }

    /// <summary>Marks the tile as the target of a fly-away piece, so that others choose different targets. The board isn't settled until it lands.</summary>
    public void LockFlyAway() => Hold(ref _lockedFlyAway);

    public void UnlockFlyAway() => Release(ref _lockedFlyAway, "lockedFlyAway");

    /// <summary>Locks the tile like <see cref="Lock"/>, and also keeps other rainbows from choosing it.</summary>
    public void LockRainbow()
    {
        Lock();
        Hold(ref _lockedRainbow);
    }

    public void UnlockRainbow()
    {
        Release(ref _lockedRainbow, "lockedRainbow");
        Unlock();
    }

    public override string ToString() =>
        $"[TILE({X},{Y}), {Index}, V:{Visible}, CanPassPiece:{CanPassThroughPiece}, Locked: {_locked}, "
        + $"Locked Drop: {_lockedDrop}, Entities: {Entities.Count}, Checked: {Checked}]";

    /// <summary>Finds the neighbors of the tile.</summary>
    internal void CalculateAroundTiles()
    {
        Down = _board.GetTile(X, Y - 1);
        DownLeft = _board.GetTile(X - 1, Y - 1);
        Left = _board.GetTile(X - 1, Y);
        UpLeft = _board.GetTile(X - 1, Y + 1);
        Up = _board.GetTile(X, Y + 1);
        UpRight = _board.GetTile(X + 1, Y + 1);
        Right = _board.GetTile(X + 1, Y);
        DownRight = _board.GetTile(X + 1, Y - 1);
    }

    private void Hold(ref int counter)
    {
        counter++;
        _tally.Locks++;
    }

    private void Release(ref int counter, string name)
    {
        if (counter == 0) throw new InvalidConstraintException($"{name} must bigger than zero. {this}");

        counter--;
        _tally.Locks--;
    }
}
