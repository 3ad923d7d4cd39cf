using Dovudaz.View;
using VelModule.Core;

namespace Custom;

/// <summary>
/// The designer's mouse on the board. Left puts down what is chosen in the palette, right takes it away. The wheel looks closer;
/// while a letter is held, it turns and counts what lies under the pointer. With Shift the board is pushed along. A hand that holds
/// nothing selects tiles.
/// </summary>
internal sealed class BoardHand(EditGameView view, EditInspector inspector, EditTool palette, EditGameViewCopyAndPasteHandler selection) : Touchable
{
    private readonly List<Tile> _drawn = [];
    private Vector2 _last; // in cells
    private (Tile Tile, Entity Entity, bool Erases, int Steps)? _lastEdit; // isn't done twice, unless it was taken back
    private Tile? _asked; // pressed where there is already what is chosen
    private bool _isDrawing;
    private bool _isErasing;
    private bool _isPushing;
    private bool _hasPushed;
    private Tile? _selectedFrom;

    /// <summary>The tile under the pointer; null where there is none, or where something lies above the board.</summary>
    public Tile? Tile => IsUnderPointer || _isDrawing || _isErasing ? view.TileAt(World.Input.Pointer) : null;

    /// <summary>A click on something with what would put down the same: the designer wants to know more of it.</summary>
    public event Action? Asked;

    /// <summary>The board is another one, or no longer as this hand has left it.</summary>
    public void Forget()
    {
        _lastEdit = null;
        (_isDrawing, _isErasing, _selectedFrom) = (false, false, null);
        _drawn.Clear();
    }

    protected override bool TakesDrag(Vector2 drag) => true;

    protected override void OnPressed()
    {
        (_isPushing, _isDrawing, _hasPushed) = (World.Input.HasShift, !World.Input.HasShift, false);
        _selectedFrom = _isDrawing && palette.Selected is null ? Tile : null;
        if (_selectedFrom is not null) selection.Click(_selectedFrom, adds: World.Input.HasControl);
        _asked = _isDrawing && palette.Selected is { } chosen && Tile?.HasEntity(chosen.Index) == true ? Tile : null;
        if (_asked is null) _lastEdit = null; // what lay there is gone
        Begin();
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
            Begin();
        }

        if (_isPushing) Push();
        if (_isDrawing || _isErasing) Follow();
        if (_isErasing && !World.Input.IsHeld(Key.RightButton)) _isErasing = false;
        if ((_isDrawing || _isPushing) && !World.Input.PointerIsDown) LetGo();
        if (Tile is { } tile) Turn(tile);
    }

    private void Begin()
    {
        _last = _isPushing ? view.Thing.Parent!.FromWorld(World.Input.Pointer) : view.CellAt(World.Input.Pointer);
        _drawn.Clear();
    }

    private void Push()
    {
        var hand = view.Thing.Parent!.FromWorld(World.Input.Pointer);
        _hasPushed |= hand != _last;
        view.Move(hand - _last);
        _last = hand;
    }

    private void Follow()
    {
        var hand = view.CellAt(World.Input.Pointer);
        if (_selectedFrom is not null && Tile is { } reached && reached != _selectedFrom)
        {
            selection.SelectTileRangeFromCursor(reached);
            _selectedFrom = reached;
        }

        foreach (var (x, y) in Stroke.Cells(_last, hand))
            if (view.Controller.GetTile(x, y) is { } tile && palette.Selected is { } entity) Put(tile, entity);
        _last = hand;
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

    private void LetGo()
    {
        if (_isPushing && !_hasPushed && palette.Selected is null && view.TileAt(World.Input.Pointer) is { } end) selection.SelectTileRangeFromCursor(end);
        (_isDrawing, _isPushing, _selectedFrom) = (false, false, null);
        if (_drawn.Count > 0 && palette.Selected is { } entity) inspector.GoOn(() => entity.DragFinished(view.Controller, _drawn));
        if (_asked is not null && _drawn.TrueForAll(tile => tile == _asked)) Asked?.Invoke();
    }

    private void Turn(Tile tile)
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
