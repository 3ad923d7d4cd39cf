using VelModule.Core;

namespace Custom;

/// <summary>
/// Turns touches of the board into moves: a drag from one tile onto the next, or two clicks. With a booster selected it
/// finds the booster's target. The selection answers in the frame of the press. By keyboard, Enter is a click on the tile to
/// which the arrows have led, and with a piece in hand an arrow swaps it.
/// </summary>
public sealed class TouchHandler(CustomPlayGameView view, PlayGameController controller, BoosterHolder boosters)
{
    private const double Patience = 0.5; // seconds by which a click may be ahead of the board

    private readonly SelectBlockHandler _selectBlock = new(view);
    private readonly IHintTimer[] _hintTimers = [new SwapHintTimer(view), new LayerHintTimer(view), new GravityHintTimer(view), new GleamTimer(view)];
    private readonly KeyCursor _keys = new(view);
    private Tile? _selected;
    private Tile? _selectedBefore; // the press in progress
    private Tile? _pressed; // held down and not dragged yet
    private EarlyTouch? _early;

    /// <summary>Its moves are single touches.</summary>
    private bool IsTapGame => controller.Initializer.GameType == GameType.SameMatch;

    /// <summary>It is the player's turn.</summary>
    public bool IsOpen => controller.IsPlayersTurn() && !Barriers.Current.AnyClosed;

    /// <summary>A tool is at work.</summary>
    public bool IsUsingBooster { get; private set; }

    /// <summary>The keys have left the board for the tools.</summary>
    public bool IsAtTools => _keys.IsAtTools;

    /// <summary>Once a frame.</summary>
    public void Update()
    {
        _keys.SetSeen(!Barriers.Current.AnyClosed);
        if (IsOpen) Play();
        else Wait();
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

    private void Play()
    {
        if (IsUsingBooster) return; // nothing may come between it and its target
        if (!TutorialPopup.IsProcessingTutorial) // its hand shows another move
            foreach (var timer in _hintTimers) timer.UpdateTimer();

        var input = view.World.Input;
        if (_early is { } early) CatchUp(early);
        if (input.PointerWentDown) Press(FindTile(input.Pointer));
        else if (_pressed is { } from && FindTile(input.Pointer) != from) Drag(from, input.Pointer);
        if (input.PointerWentUp && _pressed is { } tapped) Tap(tapped);
        if (!input.PointerIsDown) _pressed = null;
        FollowKeys();
    }

    /// <summary>
    /// It isn't the player's turn: a touch that goes on means nothing. But the next one of a piece that lies still is remembered:
    /// while others change places, join or fall elsewhere, a quick player has made up his mind. A swipe waits for as long as both of
    /// its pieces lie there. What he touches on a popup or a menu isn't meant for the board below.
    /// </summary>
    private void Wait()
    {
        _pressed = null;
        var (input, isBarred) = (view.World.Input, Barriers.Current.AnyClosed);
        if (!isBarred) RememberKeys();
        if (controller.IsWaiting() || controller.GetCurrentStateIndex() == GameStateIndex.BONUS) _early = null;
        else if (input.PointerWentDown)
            _early = !isBarred && FindTile(input.Pointer) is { } tile && !tile.IsLocked() ? new(tile, tile.Piece, input.Pointer, view.World.Clock.Now) : null;
        else if (_early is { } early && (input.PointerIsDown || input.PointerWentUp)) _early = Follow(early, input.Pointer);
    }

    private void FollowKeys()
    {
        if (view.World.Input.PointerWentDown) _keys.Hide();
        if (_keys.Way is { } way)
        {
            if (way == Direction.NONE || _keys.Tile is not { } from || from != _selected) _keys.Move(way);
            else if (from.Next(way) is { } to && TutorialPopup.CanSwapTile(from, to)) Swap(from, to);
        }
        if (!_keys.IsPressed || _keys.IsAtTools) return;
        if (_keys.Tile is not { } tile || !TutorialPopup.CanSelectTile(tile))
        {
            _keys.Move();
            return;
        }
        Press(tile);
        if (_pressed == tile) Tap(tile);
        _pressed = null;
    }

    // As if the hand had touched the tile, and then gone where the arrow points.
    private void RememberKeys()
    {
        if (_keys.Way is { } way)
        {
            if (_early is { Aim: null } early && early.Tile == _keys.Tile && early.Tile.Next(way) is { } aim)
                _early = early with { Aim = aim, PieceThere = aim.Piece, Point = PlaceOf(aim) };
            else _keys.Move(way);
        }
        else if (_keys is { IsPressed: true, Tile: { } tile } && !tile.IsLocked())
        {
            _early = new(tile, tile.Piece, PlaceOf(tile), view.World.Clock.Now);
        }
    }

    private Vector2 PlaceOf(Tile tile) => view.CameraOffset.PointToWorld(view.GetTilePosition(tile));

    private EarlyTouch Follow(EarlyTouch early, Vector2 pointer)
    {
        early = early with { Point = pointer, Time = view.World.Clock.Now };
        return early.Aim is null && FindTile(pointer) != early.Tile && FindAim(early.Tile, pointer) is { } aim
            ? early with { Aim = aim, PieceThere = aim.Piece }
            : early;
    }

    private void CatchUp(EarlyTouch early)
    {
        _early = null;
        if (early.Tile.Piece != early.Piece) return;
        if (early.Aim is { } aim ? aim.Piece != early.PieceThere : view.World.Clock.Now - early.Time > Patience) return;
        Press(early.Tile);
        if (FindTile(early.Point) != early.Tile) Drag(early.Tile, early.Point);
        if (_pressed is null || view.World.Input is { PointerIsDown: true } or { PointerWentUp: true }) return;
        Tap(early.Tile);
        _pressed = null; // the hand has let go long ago, and may be anywhere
    }

    private void Press(Tile? tile)
    {
        if (tile is null || !TutorialPopup.CanSelectTile(tile)) return;
        EndHints();
        (_pressed, _selectedBefore) = (tile, _selected);
        TutorialPopup.OnOneTileInput(tile);
        if (boosters.Selected is null or { IsSwitch: true } && tile != _selected) SelectTile(tile);
    }

    // A booster for one tile takes that of the press in any case.
    private void Drag(Tile from, Vector2 pointer)
    {
        if (IsTapGame || boosters.Selected is { IsSwitch: false }) return;
        if (FindAim(from, pointer) is { } to && TutorialPopup.CanSwapTile(from, to)) Swap(from, to); // otherwise the hand may come back
    }

    /// <summary>The neighbour that is meant. A quick hand may be far beyond it already, even off the board.</summary>
    private Tile? FindAim(Tile from, Vector2 pointer)
    {
        if (view.GetTileView(from) is not { Thing: var tile }) return null;
        var way = tile.FromWorld(pointer) / view.TileSize;
        return Math.Abs(way.X) > Math.Abs(way.Y) ? way.X > 0 ? from.Right : from.Left : way.Y > 0 ? from.Up : from.Down;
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

    /// <summary>False when nobody takes the pair: then the second tile stays selected.</summary>
    private bool HandleTwoTilesInput(Tile first, Tile second)
    {
        if (!Tile.IsAdjacent(first, second)) return false;
        if (boosters.Selected is { } booster)
        {
            if (!AreAlike(first, second) && TryUseBooster(booster, [first, second])) return true; // also over a wall
            PushInVain(first, second);
            return false;
        }
        if (!InteractionHelper.CanSwap(controller, first, second)) PushInVain(first, second);
        return controller.HandleUserInput([first, second]);
    }

    /// <summary>Nobody would see that they have changed places.</summary>
    private static bool AreAlike(Tile first, Tile second) =>
        first.Piece is NormalPiece && second.Piece is NormalPiece && first.GetColor() == second.GetColor()
        && !first.HasLayer(Layer.LOCK) && !second.HasLayer(Layer.LOCK);

    private void PushInVain(Tile tile, Tile obstacle)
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
            if (!await BoosterAnimationHandler.HandleBoosterAnimation(view, booster, tiles)) return; // and nobody pays
        }
        finally
        {
            IsUsingBooster = false;
        }
        boosters.Spend(booster);
        controller.UseAbility(booster.Ability.Clone(), tiles);
    }

    // With each touch, and before the pieces move: the hand may have rested on one for long.
    private void EndHints()
    {
        foreach (var timer in _hintTimers) timer.Reset();
    }

    private Tile? FindTile(Vector2 point) => view.World.Touch.Find(TileView.TouchLayer, point)?.Find<TileView>()?.Tile;

    /// <summary>A touch from before the player's turn.</summary>
    /// <param name="Tile">The touch began there.</param>
    /// <param name="Piece">The piece that lay there.</param>
    /// <param name="Point">Where it is, or was in the end.</param>
    /// <param name="Time">The moment at which it was there.</param>
    /// <param name="Aim">The neighbour onto which it went, if it has left its tile.</param>
    /// <param name="PieceThere">The one on that neighbour then.</param>
    private readonly record struct EarlyTouch(Tile Tile, Entity? Piece, Vector2 Point, double Time, Tile? Aim = null, Entity? PieceThere = null);
}
