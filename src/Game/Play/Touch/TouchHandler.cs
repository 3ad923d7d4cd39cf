using VelModule.Core;

namespace Custom;

/// <summary>
/// Turns mouse and keyboard input on the board into moves. A move is a drag from one tile to the next, or two clicks. While a
/// booster is selected, input chooses its target. The selection is shown in the frame of the press. On the keyboard, Enter clicks
/// the tile under the cursor, and an arrow key swaps the selected piece.
/// </summary>
public sealed class TouchHandler(CustomPlayGameView view, PlayGameController controller, BoosterHolder boosters)
{
    private const double MaxClickAge = 0.5; // seconds for which a click is kept while the board is busy

    private readonly SelectBlockHandler _selectBlock = new(view);
    private readonly IHintTimer[] _hintTimers = [new SwapHintTimer(view), new LayerHintTimer(view), new GravityHintTimer(view), new GleamTimer(view)];
    private readonly KeyCursor _keys = new(view);
    private Tile? _selected;
    private Tile? _selectedBefore; // tile that was selected before the current press
    private Tile? _pressed; // tile that was pressed; null after a drag
    private EarlyTouch? _early;

    /// <summary>Moves are single clicks instead of swaps.</summary>
    private bool IsTapGame => controller.Initializer.GameType == GameType.SameMatch;

    /// <summary>The board takes input: it is the player's turn, and no popup or menu is in the way.</summary>
    public bool IsOpen => controller.IsPlayersTurn() && !Barriers.Current.AnyClosed;

    /// <summary>A booster's animation is running.</summary>
    public bool IsUsingBooster { get; private set; }

    /// <summary>The keyboard controls the boosters instead of the board.</summary>
    public bool IsOnBoosters => _keys.IsOnBoosters;

    /// <summary>Handles the player's input. Called once a frame.</summary>
    public void Update()
    {
        _keys.SetVisible(!Barriers.Current.AnyClosed);
        if (IsOpen) HandleInput();
        else RememberInput();
    }

    public void ClearSelectedTile()
    {
        _selected = _selectedBefore = null;
        _selectBlock.Clear();
    }

    public void Close()
    {
        ClearSelectedTile();
        EndHints();
        _keys.Hide();
    }

    private void HandleInput()
    {
        if (IsUsingBooster) return; // the board takes no input until the booster has hit
        if (!TutorialPopup.IsProcessingTutorial) // no hints during a tutorial, because it shows a move itself
            foreach (var timer in _hintTimers) timer.UpdateTimer();

        var input = view.World.Input;
        if (_early is { } early)
        {
            ApplyEarlyTouch(early);
            if (!IsOpen)
            {
                RememberInput(); // the early touch has started a move, so this frame's input is for the next one
                return;
            }
        }

        if (input.PointerWentDown) Press(FindTile(input.Pointer));
        else if (_pressed is { } from && FindTile(input.Pointer) != from) Drag(from, input.Pointer);
        if (input.PointerWentUp && _pressed is { } tapped) Tap(tapped);
        if (!input.PointerIsDown) _pressed = null;
        HandleKeys();
    }

    /// <summary>
    /// Remembers input while the board is busy, because quick players choose their next move before the pieces have settled. Only
    /// the latest touch of a resting piece counts. A click is kept for a short time, a swipe for as long as both of its pieces
    /// stay where they are. Touches of popups and menus are ignored.
    /// </summary>
    private void RememberInput()
    {
        _pressed = null;
        var (input, isBlocked) = (view.World.Input, Barriers.Current.AnyClosed);
        if (!isBlocked) RememberKeys();
        if (controller.IsWaiting() || controller.GetCurrentStateIndex() == GameStateIndex.BONUS) _early = null;
        else if (input.PointerWentDown)
            _early = !isBlocked && FindTile(input.Pointer) is { } tile && !tile.IsLocked()
                ? new(tile, tile.Piece, PlaceOf(tile), input.Pointer, view.World.Clock.Now)
                : null;
        else if (_early is { } early && (input.PointerIsDown || input.PointerWentUp)) _early = UpdateEarlyTouch(early, input.Pointer);
    }

    private void HandleKeys()
    {
        if (view.World.Input.PointerWentDown) _keys.Hide();
        if (_keys.PressedDirection is { } direction)
        {
            if (direction == Direction.NONE || _keys.Tile is not { } from || from != _selected) _keys.Move(direction);
            else if (from.Next(direction) is { } to && TutorialPopup.CanSwapTile(from, to)) Swap(from, to);
        }
        if (!_keys.IsPressed || _keys.IsOnBoosters) return;
        if (_keys.Tile is not { } tile || !view.CanSee(tile) || !TutorialPopup.CanSelectTile(tile))
        {
            _keys.Move();
            return;
        }
        Press(tile);
        if (_pressed == tile) Tap(tile);
        _pressed = null;
    }

    // Treats keys like a touch of the tile under the cursor, and an arrow like a swipe from there.
    private void RememberKeys()
    {
        if (_keys.PressedDirection is { } direction)
        {
            if (_early is { Target: null } early && early.Tile == _keys.Tile && early.Tile.Next(direction) is { } target)
                _early = early with { Target = target, TargetPiece = target.Piece, Place = PlaceOf(early.Tile), Point = PlaceOf(target) };
            else _keys.Move(direction);
        }
        else if (_keys is { IsPressed: true, Tile: { } tile } && !tile.IsLocked())
        {
            _early = new(tile, tile.Piece, PlaceOf(tile), PlaceOf(tile), view.World.Clock.Now);
        }
    }

    private Vector2 PlaceOf(Tile tile) => view.CameraOffset.PointToWorld(view.GetTilePosition(tile));

    /// <summary>Returns where the pointer would be if it had moved together with the board, which may scroll during a touch.</summary>
    private Vector2 PointOf(EarlyTouch early) => early.Point + PlaceOf(early.Tile) - early.Place;

    private EarlyTouch UpdateEarlyTouch(EarlyTouch early, Vector2 pointer)
    {
        early = early with { Point = pointer, Time = view.World.Clock.Now };
        var point = PointOf(early);
        return early.Target is null && FindTile(point) != early.Tile && FindTarget(early.Tile, point) is { } target
            ? early with { Target = target, TargetPiece = target.Piece }
            : early;
    }

    private void ApplyEarlyTouch(EarlyTouch early)
    {
        _early = null;
        if (early.Tile.Piece != early.Piece) return;
        if (early.Target is { } target ? target.Piece != early.TargetPiece : view.World.Clock.Now - early.Time > MaxClickAge) return;
        Press(early.Tile);
        var (input, point) = (view.World.Input, PointOf(early));
        var isClick = FindTile(point) == early.Tile;
        if (!isClick) Drag(early.Tile, point);
        var hasScrolledAway = isClick && FindTile(input.Pointer) != early.Tile;
        if (_pressed is null || (input is { PointerIsDown: true } or { PointerWentUp: true } && !hasScrolledAway)) return;
        Tap(early.Tile);
        _pressed = null; // prevents a drag, because the button was released long ago and the pointer may be anywhere
    }

    private void Press(Tile? tile)
    {
        if (tile is null || !TutorialPopup.CanSelectTile(tile)) return;
        EndHints();
        (_pressed, _selectedBefore) = (tile, _selected);
        TutorialPopup.OnOneTileInput(tile);
        if (boosters.Selected is null or { IsSwitch: true } && tile != _selected) SelectTile(tile);
    }

    // Boosters for a single tile ignore drags: they hit the pressed tile.
    private void Drag(Tile from, Vector2 pointer)
    {
        if (IsTapGame || boosters.Selected is { IsSwitch: false }) return;
        if (FindTarget(from, pointer) is { } to && TutorialPopup.CanSwapTile(from, to)) Swap(from, to); // otherwise the player can still drag to another tile
    }

    /// <summary>Returns the neighbor in the direction of the drag. The pointer may already be far beyond it, even outside the board.</summary>
    private Tile? FindTarget(Tile from, Vector2 pointer)
    {
        if (view.GetTileView(from) is not { Thing: var tile }) return null;
        var direction = tile.FromWorld(pointer) / view.TileSize;
        return Math.Abs(direction.X) > Math.Abs(direction.Y) ? direction.X > 0 ? from.Right : from.Left : direction.Y > 0 ? from.Up : from.Down;
    }

    private void Swap(Tile from, Tile to)
    {
        _pressed = null;
        ClearSelectedTile();
        EndHints();
        HandleTwoTilesInput(from, to);
    }

    private void Tap(Tile tile)
    {
        EndHints();
        if (boosters.Selected is { IsSwitch: false } booster)
        {
            if (tile is not { Visible: true, Piece: not null } || tile.HasCreator()) boosters.Select(null);
            else if (BoosterTrial.Hits(controller, booster.Ability, tile)) TryUseBooster(booster, [tile]);
            else view.World.Sounds.Play("block_miss");
        }
        else if (IsTapGame)
        {
            ClearSelectedTile();
            controller.HandleUserInput([tile]);
        }
        else if (_selectedBefore is { } first && (first == tile || HandleTwoTilesInput(first, tile)))
        {
            ClearSelectedTile();
        }
    }

    /// <summary>Returns false if the pair can't be swapped. The second tile then stays selected.</summary>
    private bool HandleTwoTilesInput(Tile first, Tile second)
    {
        if (!Tile.IsAdjacent(first, second)) return false;
        if (boosters.Selected is { } booster)
        {
            if (!LookAlike(first, second) && TryUseBooster(booster, [first, second])) return true; // unlike normal moves, boosters also swap across walls
            AnimateFailedSwap(first, second);
            return false;
        }
        if (!InteractionHelper.CanSwap(controller, first, second)) AnimateFailedSwap(first, second);
        return controller.HandleUserInput([first, second]);
    }

    /// <summary>Whether swapping these pieces would change nothing.</summary>
    private static bool LookAlike(Tile first, Tile second) =>
        first.Piece is NormalPiece && second.Piece is NormalPiece && first.GetColor() == second.GetColor()
        && !first.HasLayer(Layer.LOCK) && !second.HasLayer(Layer.LOCK);

    private void AnimateFailedSwap(Tile tile, Tile obstacle)
    {
        view.World.Sounds.Play("block_miss");
        var behind = view.GetTilePosition(tile) * 2 - view.GetTilePosition(obstacle);
        view.GetTileView(tile)?.AnimateShockWave(strengthMultiplier: 0.6f, view.CameraOffset.PointToWorld(behind)).Forget();
    }

    private void SelectTile(Tile tile)
    {
        if (tile.GetSwapState() != Tile.SwapState.Possible || !view.CanSee(tile)) return;
        _selected = tile;
        _selectBlock.Show(tile, withTargets: boosters.Selected is not null);
        view.World.Sounds.Play("button_click", volume: 0.5f);
    }

    private bool TryUseBooster(PlayBoosterInfo booster, Tile[] tiles)
    {
        if (!controller.CanUseAbility(booster.Ability, tiles)) return false;
        UseBooster(booster, tiles).Forget();
        return true;
    }

    private async Task UseBooster(PlayBoosterInfo booster, Tile[] tiles)
    {
        IsUsingBooster = true;
        try
        {
            boosters.Select(null);
            // If the level was left during the animation, the booster isn't used up.
            if (!await BoosterAnimationHandler.HandleBoosterAnimation(view, booster, tiles)) return;
        }
        finally
        {
            IsUsingBooster = false;
        }
        boosters.Spend(booster);
        controller.UseAbility(booster.Ability.Clone(), tiles);
    }

    // Ends all hints. Called for every touch, before the pieces move.
    private void EndHints()
    {
        foreach (var timer in _hintTimers) timer.Reset();
    }

    private Tile? FindTile(Vector2 point) => view.World.Touch.Find(TileView.TouchLayer, point)?.Find<TileView>()?.Tile;

    /// <summary>A touch made while the board was busy.</summary>
    /// <param name="Tile">Tile where the touch began.</param>
    /// <param name="Piece">Piece on that tile at the time.</param>
    /// <param name="Place">Position of that tile at the time.</param>
    /// <param name="Point">Current or last position of the pointer.</param>
    /// <param name="Time">Time of the last change, in seconds.</param>
    /// <param name="Target">Neighbor that the pointer was dragged to; null for a click.</param>
    /// <param name="TargetPiece">Piece on that neighbor at the time.</param>
    private readonly record struct EarlyTouch(
        Tile Tile, Entity? Piece, Vector2 Place, Vector2 Point, double Time, Tile? Target = null, Entity? TargetPiece = null);
}
