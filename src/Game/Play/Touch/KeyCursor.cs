namespace Custom;

/// <summary>
/// The frame that the arrows lead from tile to tile, and beyond the board to the tools. It is there until the hand goes back to
/// the mouse.
/// </summary>
internal sealed class KeyCursor(CustomPlayGameView view)
{
    private static readonly (Key Key, Direction Way)[] Arrows =
        [(Key.Left, Direction.LEFT), (Key.Right, Direction.RIGHT), (Key.Up, Direction.UP), (Key.Down, Direction.DOWN), (Key.Tab, Direction.NONE)];

    private EffectHandler? _frame;

    /// <summary>The tile on which it lies.</summary>
    public Tile? Tile { get; private set; }

    /// <summary>It has left the board: the keys are meant for the tools.</summary>
    public bool IsAtTools
    {
        get => field && AreToolsOpen;
        private set;
    }

    /// <summary>Where an arrow points that was pressed in this frame; nowhere for Tab, which leads to the tools.</summary>
    public Direction? Way
    {
        get
        {
            foreach (var (key, way) in Arrows) // asked in every frame: nothing is made for it
                if (view.World.Input.WasPressed(key)) return way;
            return null;
        }
    }

    public bool IsPressed => view.World.Input.EnterWentDown;

    // Where a lesson lights only tiles, the keys come back from the tool that it has asked for before.
    private static bool AreToolsOpen => TutorialPopup.GetCurrentTutorialInfo() is not { Demand: not null, BoosterMasks.Count: 0 };

    /// <summary>Whatever lies before the board has a frame of its own: this one waits on its tile.</summary>
    public void SetSeen(bool isSeen)
    {
        if (_frame is not null) _frame.Thing.Active = isSeen;
    }

    /// <summary>To the next tile that is seen there. It comes in the middle of the board.</summary>
    public void Move(Direction? way = null)
    {
        if (TutorialPopup.GetCurrentTutorialInfo() is { Demand: null, AsksForBooster: true }) way = Direction.NONE; // only tools are lit
        if (IsAtTools && way != view.Layout.WayToTools.Opposite()) return;
        var next = CanLieOn(Tile) ? Tile : Middle();
        if (next == Tile && way is { } step)
        {
            do next = next?.Next(step);
            while (next is not null && !CanLieOn(next));
        }
        if (AreToolsOpen && (way == Direction.NONE || (next is null && way == view.Layout.WayToTools))) GoToTools();
        else if (next is not null && next != Tile) Show(next);
    }

    public void Hide()
    {
        _frame?.DestroyEffect();
        (_frame, Tile, IsAtTools) = (null, null, false);
    }

    private void GoToTools()
    {
        Hide();
        IsAtTools = true;
    }

    private void Show(Tile tile)
    {
        Hide();
        Tile = tile;
        _frame = view.PlayEffect("KeyCursor", tile);
    }

    // While a lesson asks for a move, all but its tiles lies in the dark.
    private bool CanLieOn(Tile? tile) =>
        view.CanSee(tile) && (TutorialPopup.GetCurrentTutorialInfo()?.Demand is null || TutorialPopup.CanSelectTile(tile!));

    private Tile? Middle() =>
        view.Controller.Tiles.Where(CanLieOn).MinBy(tile => view.CameraOffset.PointToWorld(view.GetTilePosition(tile)).LengthSquared());
}
