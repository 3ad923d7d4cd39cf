using Custom;

namespace Dovudaz.View;

/// <summary>
/// The edited board on its mat: the same tiles and pieces as in play, and beside them what players don't see. It fits the mat
/// until the designer looks closer.
/// </summary>
public sealed class EditGameView : GameView, IEditGameView
{
    private const float MostZoom = 2;
    private const float ZoomStep = 1.15f;

    private static readonly Vector2 Margin = new(40, 32);

    private readonly Mask _edge;
    private readonly BoardSigns _signs;
    private readonly CameraFrames _cameras;
    private readonly BoardPointer _pointer;
    private EditGameController? _controller;
    private bool _isFrameOld;
    private float _zoom;
    private Vector2 _offset; // of the board's middle from that of the mat
    private Vector2 _room;

    /// <param name="edge">The edge of the mat.</param>
    public EditGameView(Mask edge)
    {
        (_edge, _signs, _cameras, _pointer) = (edge, new(this), new(this), new(edge));
        Marks.Add(_signs);
        Marks.Add(_cameras);
        Marks.Add(_pointer);
    }

    public override EditGameController Controller => _controller ?? throw new InvalidOperationException($"{this} shows no level.");

    public override DrawMode Mode => DrawMode.EDITOR;

    public override Mask Mask => _edge;

    /// <summary>What lies over the pieces, in the units of the board.</summary>
    public Thing Marks { get; } = new("Marks", new SortGroup { SortingLayer = "GameFront" });

    public Vector2 Size => new Vector2(Controller.Width, Controller.Height) * TileSize;

    private float WholeZoom => Math.Min(1, Math.Min((_room.X - 2 * Margin.X) / Size.X, (_room.Y - 2 * Margin.Y) / Size.Y));

    /// <summary>Once, before the first level.</summary>
    public void Initialize(EditGameController controller)
    {
        _controller = controller;
        TileSize = new(controller.Initializer.TileWidth, controller.Initializer.TileHeight);
    }

    /// <summary>The tile under a point of the world; null beside the board.</summary>
    public Tile? TileAt(Vector2 point) => CellAt(point) is var cell ? Controller.GetTile((int)MathF.Floor(cell.X), (int)MathF.Floor(cell.Y)) : null;

    /// <summary>The same, counted in tiles.</summary>
    public Vector2 CellAt(Vector2 point) => CameraOffset.FromWorld(point) / TileSize;

    /// <summary>Players don't see where pieces come from.</summary>
    public override bool Shows(Tile tile) => tile.Visible || tile.HasCreator();

    public override void OnLoadStarted()
    {
        ClearTiles();
        VisibleMaxLayer = Layer.END;
    }

    public override void OnLoadCompleted()
    {
        _isFrameOld = true;
        _signs.RedrawAll();
        ShowWhole();
    }

    /// <summary>What is put down on a layer that is out of sight brings them all back.</summary>
    public override void OnCreateEntity(Tile tile, Entity entity)
    {
        base.OnCreateEntity(tile, entity);
        if (entity.Layer > VisibleMaxLayer) ShowLayers(Layer.END);
    }

    public override void OnUpdateTile(Tile tile)
    {
        base.OnUpdateTile(tile);
        _isFrameOld = true;
        _signs.Redraw(tile);
    }

    public override void OnUpdateEntity(Tile tile, Entity entity)
    {
        base.OnUpdateEntity(tile, entity);
        _signs.Redraw(tile);
    }

    public override Task OnDestroyEntity(Tile tile, Entity entity, bool ignoreEffect)
    {
        if (GetTileView(tile) is { } tileView && tileView.GetEntityView(entity) is { } view)
        {
            var changesNeighbours = view.ChangesNeighbours;
            tileView.DestroyEntityView(view);
            if (changesNeighbours) SendUpdateToAdjacentEntityView(tile, entity.Layer);
        }

        return Task.CompletedTask;
    }

    // Layers

    public bool HidesLayers => VisibleMaxLayer != Layer.END;

    /// <summary>Takes the top layer from sight.</summary>
    public void LayerUp() => ShowLayers(NextLayer(-1) ?? VisibleMaxLayer);

    /// <summary>Shows one more.</summary>
    public void LayerDown() => ShowLayers(NextLayer(1) ?? Layer.END);

    public bool ShowsCoordinates => _signs.ShowsCoordinates;

    /// <summary>Numbers of the tiles, on or off.</summary>
    public void ShowCoordinate() => _signs.ShowsCoordinates = !_signs.ShowsCoordinates;

    private Layer? NextLayer(int step)
    {
        Layer[] layers = [.. Controller.Tiles.SelectMany(tile => tile.Entities.ToArray()).Select(entity => entity.Layer).Distinct().Order()];
        var top = Array.FindLastIndex(layers, layer => layer <= VisibleMaxLayer);
        return top + step >= 0 && top + step < layers.Length - (step > 0 ? 1 : 0) ? layers[top + step] : null;
    }

    private void ShowLayers(Layer highest)
    {
        VisibleMaxLayer = highest;
        foreach (var tileView in TileViews)
            foreach (var view in tileView.EntityViews) view.OnUpdate(tileView.Tile, view.Entity, highest);
        _signs.RedrawAll();
    }

    // Looking around

    /// <summary>The part of the board that is seen, in its own units.</summary>
    public Rect Seen
    {
        get
        {
            var room = Thing.Parent!.Box!.Rect;
            var (from, to) = (FromRoom(new(room.X, room.Y)), FromRoom(new(room.Right, room.Top)));
            (from, to) = (Vector2.Max(from, Vector2.Zero), Vector2.Min(to, Size));
            return new(from.X, from.Y, to.X - from.X, to.Y - from.Y);

            Vector2 FromRoom(Vector2 point) => CameraOffset.FromWorld(Thing.Parent!.PointToWorld(point));
        }
    }

    public void ShowWhole()
    {
        (_zoom, _offset) = (0, Vector2.Zero);
        Place();
    }

    /// <summary>Closer or farther; what lies under the pointer stays there.</summary>
    public void Zoom(float steps, Vector2 point)
    {
        var held = CameraOffset.FromWorld(point);
        _zoom = Math.Clamp(Thing.Scale.X * MathF.Pow(ZoomStep, steps), WholeZoom, MostZoom);
        Place();
        Move(Thing.Parent!.FromWorld(point) - Thing.Parent.FromWorld(CameraOffset.PointToWorld(held)));
    }

    /// <param name="way">In units of the mat. Some of the board stays in sight.</param>
    public void Move(Vector2 way)
    {
        var most = Vector2.Max(Vector2.Zero, (Size * Thing.Scale.X - _room) / 2 + Margin);
        _offset = Vector2.Clamp(_offset + way, -most, most);
        Place();
    }

    /// <summary>Brings a tile into the middle of the mat, as far as the board reaches, and marks it for a while.</summary>
    public void PointAt(Tile tile)
    {
        Move(-Thing.Parent!.FromWorld(CameraOffset.PointToWorld(GetTilePosition(tile))));
        _pointer.PointAt(GetTilePosition(tile));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CameraOffset.Add(Marks);
    }

    protected override void OnLateUpdate()
    {
        if (_controller is null) return;
        if (Thing.Parent!.Box!.Size != _room) Place();
        if (!_isFrameOld) return;
        _isFrameOld = false;
        Frame.Redraw(this);
        foreach (var line in Frame.Thing.FindAllBelow<Drawable>()) line.Cut = new(Mask);
    }

    private void Place()
    {
        _room = Thing.Parent!.Box!.Size;
        Thing.Scale = new(Math.Max(_zoom, WholeZoom));
        Thing.Position = _offset;
        CameraOffset.Position = Size / -2;
    }
}
