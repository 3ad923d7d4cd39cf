namespace Custom;

/// <summary>Cursor for playing with the keyboard. The arrow keys move it over the tiles and on to the boosters. Using the mouse hides it.</summary>
internal sealed class KeyCursor(CustomPlayGameView view)
{
    private static readonly (Key Key, Direction Direction)[] Arrows =
        [(Key.Left, Direction.LEFT), (Key.Right, Direction.RIGHT), (Key.Up, Direction.UP), (Key.Down, Direction.DOWN), (Key.Tab, Direction.NONE)];

    private EffectHandler? _frame;

    public Tile? Tile { get; private set; }

    /// <summary>The cursor has left the board, and the keys control the boosters.</summary>
    public bool IsOnBoosters
    {
        get => field && AreBoostersOpen;
        private set;
    }

    /// <summary>Direction of the arrow key pressed in this frame. NONE for Tab, which leads to the boosters; null without a key.</summary>
    public Direction? PressedDirection
    {
        get
        {
            foreach (var (key, direction) in Arrows) // a plain loop, because this method runs in every frame and must not allocate memory
                if (view.World.Input.WasPressed(key)) return direction;
            return null;
        }
    }

    public bool IsPressed => view.World.Input.EnterWentDown;

    // Whether the cursor can move to the boosters. False while a tutorial step allows only tiles, even if the step before asked for a booster.
    private static bool AreBoostersOpen => TutorialPopup.GetCurrentTutorialInfo() is not { RequiredMove: not null, BoosterMasks.Count: 0 };

    /// <summary>Hides the frame while a popup or menu is open, and when the board has scrolled away from its tile.</summary>
    public void SetVisible(bool isVisible)
    {
        if (_frame is not null) _frame.Thing.Active = isVisible && view.CanSee(Tile);
    }

    /// <summary>Moves the cursor to the next visible tile in a direction; null leaves it in place. A new cursor starts in the middle of the board.</summary>
    public void Move(Direction? direction = null)
    {
        // Leaves the board, because the tutorial allows only boosters.
        if (TutorialPopup.GetCurrentTutorialInfo() is { RequiredMove: null, AsksForBooster: true }) direction = Direction.NONE;
        if (IsOnBoosters && direction != view.Layout.DirectionToBoosters.Opposite()) return;
        var next = CanSelect(Tile) ? Tile : Middle();
        if (next == Tile && direction is { } step)
        {
            do next = next?.Next(step);
            while (next is not null && !CanSelect(next));
        }
        if (AreBoostersOpen && (direction == Direction.NONE || (next is null && direction == view.Layout.DirectionToBoosters))) GoToBoosters();
        else if (next is not null && next != Tile) Show(next);
    }

    public void Hide()
    {
        _frame?.DestroyEffect();
        (_frame, Tile, IsOnBoosters) = (null, null, false);
    }

    private void GoToBoosters()
    {
        Hide();
        IsOnBoosters = true;
    }

    private void Show(Tile tile)
    {
        Hide();
        Tile = tile;
        _frame = view.PlayEffect("KeyCursor", tile);
    }

    // While a tutorial asks for a move, only its tiles can be selected.
    private bool CanSelect(Tile? tile) =>
        view.CanSee(tile) && (TutorialPopup.GetCurrentTutorialInfo()?.RequiredMove is null || TutorialPopup.CanSelectTile(tile!));

    private Tile? Middle() =>
        view.Controller.Tiles.Where(CanSelect).MinBy(tile => view.CameraOffset.PointToWorld(view.GetTilePosition(tile)).LengthSquared());
}
