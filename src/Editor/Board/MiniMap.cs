using Dovudaz.View;
using VelModule.Core;

namespace Custom;

/// <summary>
/// Small map of the whole board, which covers the palette while Shift is held or the map is switched on. A frame shows which part
/// of the board is visible.
/// </summary>
public sealed class MiniMap : Part
{
    private const float MinHeldSeconds = 0.2f; // delay before the map appears, because Shift is also used in key combinations
    private const float Rim = 14;

    private readonly EditGameView _board;
    private readonly EditInspector _inspector;
    private readonly Thing _plate = new("Plate", Box.Fill(), new Image("edit_palette"));
    private readonly Thing _frame = new("Frame", new Box(10, 10), new Image("edit_view") { TakesTouches = false }, new SortGroup { SortingLayer = "Front" });
    private readonly Mask _mask = new(World.Current.Pictures.Plain);
    private SmallBoard? _small;
    private float _heldSeconds;
    private bool _isOld;

    public MiniMap(EditGameView board, EditInspector inspector) : base("MiniMap", Box.Fill(), new SortGroup { SortingLayer = "Front" })
    {
        (_board, _inspector) = (board, inspector);
        _plate.Add(new Thing("Content", Box.Fill(8), _mask) { _frame });
        _plate.Active = false;
        Add(_plate);
    }

    /// <summary>Shows the map even if Shift isn't held.</summary>
    public bool IsOn { get; set; }

    protected override void OnEnabled()
    {
        _inspector.Changed += Invalidate;
        _inspector.OnLoadLevel += Invalidate;
    }

    protected override void OnUpdate()
    {
        var isHeld = World.Input.HasShift && !FocusedField.IsTyping && !Barriers.Current.AnyClosed;
        _heldSeconds = isHeld ? _heldSeconds + Clock.Step : 0;
        _plate.Active = IsOn || _heldSeconds >= MinHeldSeconds;
        if (!_plate.Active) return;
        if (_small is null || (_isOld && !World.Input.PointerIsDown)) Redraw();
        UpdateFrame();
    }

    protected override void OnDisabled()
    {
        _inspector.Changed -= Invalidate;
        _inspector.OnLoadLevel -= Invalidate;
    }

    private void Invalidate() => _isOld = true;

    private void Redraw()
    {
        _isOld = false;
        _small?.Thing.DestroyNow();
        _small = new(_board.Controller, _mask);
        _frame.Parent!.Add(new Thing("Board", new SortGroup(), _small));
        _small.Draw();
    }

    private void UpdateFrame()
    {
        var room = _frame.Parent!.Box!.Size;
        var scale = Math.Min((room.X - Rim) / _board.Size.X, (room.Y - Rim) / _board.Size.Y);
        _small!.Thing.Scale = new(scale);
        _small.CameraOffset.Position = -_board.Size / 2;
        var visibleArea = _board.VisibleArea;
        (_frame.Box!.Size, _frame.Position) = (visibleArea.Size * scale + new Vector2(6), (visibleArea.Center - _board.Size / 2) * scale);
    }

    /// <summary>View of the board at one moment. It isn't updated.</summary>
    private sealed class SmallBoard : GameView
    {
        private readonly EditGameController _controller;

        public SmallBoard(EditGameController controller, Mask mask)
        {
            (_controller, Mask) = (controller, mask);
            TileSize = new(controller.Initializer.TileWidth, controller.Initializer.TileHeight);
        }

        public override IGameController Controller => _controller;

        public override DrawMode Mode => DrawMode.EDITOR;

        public override Mask Mask { get; }

        public override bool Shows(Tile tile) => tile.Visible || tile.HasCreator();

        public void Draw()
        {
            foreach (var tile in _controller.Tiles) OnCreateTile(tile);
            foreach (var tile in _controller.Tiles)
                foreach (var entity in tile.Entities.ToArray().Where(entity => entity.CanSerialize(tile))) OnCreateEntity(tile, entity);
            OnLoadCompleted();
        }

        public override void OnLoadCompleted()
        {
            Frame.Redraw(this);
            foreach (var line in Frame.Thing.FindAllBelow<Drawable>()) line.Clipping = new(Mask);
        }

        public override Task OnDestroyEntity(Tile tile, Entity entity, bool ignoreEffect) => Task.CompletedTask;

        protected override void OnDestroyed() => ClearTiles(); // returns the views of the tiles to the pool
    }
}
