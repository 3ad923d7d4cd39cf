namespace Custom;

/// <summary>The frame that the arrows lead from tile to tile. It is there until the hand goes back to the mouse.</summary>
internal sealed class KeyCursor(CustomPlayGameView view)
{
    private static readonly (Key Key, Direction Way)[] Arrows =
        [(Key.Left, Direction.LEFT), (Key.Right, Direction.RIGHT), (Key.Up, Direction.UP), (Key.Down, Direction.DOWN)];

    private EffectHandler? _frame;

    /// <summary>Where it lies.</summary>
    public Tile? Tile { get; private set; }

    /// <summary>Where an arrow points that was pressed in this frame.</summary>
    public Direction? Way => Array.Find(Arrows, arrow => view.World.Input.WasPressed(arrow.Key)) is { Key: not Key.None } arrow ? arrow.Way : null;

    public bool IsPressed => view.World.Input.WasPressed(Key.Enter) || view.World.Input.WasPressed(Key.Space);

    /// <summary>To the next tile that is seen there. It comes in the middle of the board.</summary>
    public void Move(Direction? way = null)
    {
        var next = view.CanSee(Tile) ? Tile : Middle();
        if (next == Tile && way is { } step)
        {
            do next = next?.Next(step);
            while (next is not null && !view.CanSee(next));
        }
        if (next is null || next == Tile) return;
        Hide();
        Tile = next;
        _frame = view.PlayEffect("KeyCursor", next);
    }

    public void Hide()
    {
        _frame?.DestroyEffect();
        (_frame, Tile) = (null, null);
    }

    private Tile? Middle() => view.Controller.Tiles.Where(view.CanSee).MinBy(tile => view.CameraOffset.PointToWorld(view.GetTilePosition(tile)).LengthSquared());
}
