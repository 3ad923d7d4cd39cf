using Dovudaz.View;
using VelModule.Core;

namespace Custom;

/// <summary>
/// Mouse input on the board. The left button places the entity that is selected in the palette, and the right button removes
/// any entity on the same layer. If nothing is selected in the palette, the left button selects tiles. The wheel zooms; while
/// a letter key is held, it changes the entity under the pointer. Dragging with Shift moves the board.
/// </summary>
internal sealed class BoardInput(EditGameView view, EditInspector inspector, EditTool palette, EditGameViewCopyAndPasteHandler selection) : Touchable
{
    private readonly List<Tile> _drawn = [];
    private Vector2 _lastPoint; // last position of the pointer, in tiles of the board; while the board is moved, in canvas units
    private (Tile Tile, Entity Entity, bool Erases, int Steps)? _lastEdit; // last edit, which isn't repeated while the pointer stays on its tile
    private Tile? _detailsTile; // pressed tile, if it already had an entity of the selected kind; a click then opens its details
    private bool _isDrawing;
    private bool _isErasing;
    private bool _isMovingBoard;
    private bool _hasMovedBoard;
    private Tile? _lastSelected; // last tile that the current stroke has selected

    /// <summary>Tile under the pointer. Null if there is none, or if something covers the board.</summary>
    public Tile? Tile => IsUnderPointer || _isDrawing || _isErasing ? view.TileAt(World.Input.Pointer) : null;

    /// <summary>Raised when the designer clicks an entity of the kind that is selected in the palette, to see its details.</summary>
    public event Action? DetailsWanted;

    /// <summary>Ends the current stroke of the mouse, because another level was loaded.</summary>
    public void Reset()
    {
        _lastEdit = null;
        (_isDrawing, _isErasing, _lastSelected) = (false, false, null);
        _drawn.Clear();
    }

    protected override bool TakesDrag(Vector2 drag) => true;

    protected override void OnPressed()
    {
        (_isMovingBoard, _isDrawing, _hasMovedBoard) = (World.Input.HasShift, !World.Input.HasShift, false);
        _lastSelected = _isDrawing && palette.Selected is null ? Tile : null;
        if (_lastSelected is not null) selection.Click(_lastSelected, adds: World.Input.HasControl);
        _detailsTile = _isDrawing && palette.Selected is { } selected && Tile?.HasEntity(selected.Index) == true ? Tile : null;
        if (_detailsTile is null) _lastEdit = null; // lets this click repeat the last edit, unless it is going to open the details of an entity
        BeginStroke();
    }

    protected override void OnWheel()
    {
        if (!WheelKeys.AnyHeld(World.Input)) view.Zoom(World.Input.Wheel, World.Input.Pointer);
    }

    protected override void OnUpdate()
    {
        if (Barriers.Current.AnyClosed) return;
        if (IsUnderPointer && World.Input.WasPressed(Key.RightButton))
        {
            _isErasing = true;
            BeginStroke();
        }

        if (_isMovingBoard) MoveBoard();
        if (_isDrawing || _isErasing) ContinueStroke();
        if (_isErasing && !World.Input.IsHeld(Key.RightButton)) _isErasing = false;
        if ((_isDrawing || _isMovingBoard) && !World.Input.PointerIsDown) EndStroke();
        if (Tile is { } tile) ChangeByWheel(tile);
    }

    private void BeginStroke()
    {
        _lastPoint = _isMovingBoard ? view.Thing.Parent!.FromWorld(World.Input.Pointer) : view.CellAt(World.Input.Pointer);
        _drawn.Clear();
    }

    private void MoveBoard()
    {
        var pointer = view.Thing.Parent!.FromWorld(World.Input.Pointer);
        _hasMovedBoard |= pointer != _lastPoint;
        view.Move(pointer - _lastPoint);
        _lastPoint = pointer;
    }

    private void ContinueStroke()
    {
        var pointer = view.CellAt(World.Input.Pointer);
        if (_lastSelected is not null && Tile is { } reached && reached != _lastSelected)
        {
            selection.SelectTileRangeFromCursor(reached);
            _lastSelected = reached;
        }

        foreach (var (x, y) in Stroke.Cells(_lastPoint, pointer))
            if (view.Controller.GetTile(x, y) is { } tile && palette.Selected is { } entity) Put(tile, entity);
        _lastPoint = pointer;
    }

    private void Put(Tile tile, Entity entity)
    {
        var edit = (tile, entity, _isErasing, inspector.Steps);
        if (_lastEdit == edit) return;
        _lastEdit = edit;
        if (_isErasing)
        {
            inspector.Edit(() => entity.UndoApply(view.Controller, tile));
            return;
        }

        inspector.Edit(() => entity.Apply(view.Controller, tile));
        if (!_drawn.Contains(tile)) _drawn.Add(tile);
    }

    private void EndStroke()
    {
        if (_isMovingBoard && !_hasMovedBoard && palette.Selected is null && view.TileAt(World.Input.Pointer) is { } tile)
            selection.SelectTileRangeFromCursor(tile);
        (_isDrawing, _isMovingBoard, _lastSelected) = (false, false, null);
        if (_drawn.Count > 0 && palette.Selected is { } entity) inspector.ExtendLastEdit(() => entity.DragFinished(view.Controller, _drawn));
        if (_detailsTile is not null && _drawn.TrueForAll(drawn => drawn == _detailsTile)) DetailsWanted?.Invoke();
    }

    private void ChangeByWheel(Tile tile)
    {
        foreach (var (key, layer, steps) in WheelKeys.Turned(World.Input))
        {
            if (tile.GetEntity(layer) is not { } entity) continue;
            inspector.Edit(() =>
            {
                if (entity.OnWheelScrollCombination(view.Controller, tile, steps, key)) view.Controller.OnChangeEntity(tile, entity);
            });
        }
    }
}
