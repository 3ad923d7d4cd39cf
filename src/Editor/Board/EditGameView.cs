using Custom;

namespace Dovudaz.View;

/// <summary>
/// View of the edited board: tiles and pieces as in play, and also what players don't see. The whole board is visible until
/// the designer zooms in.
/// </summary>
public sealed class EditGameView : GameView, IEditGameView
{
    private const float MaxZoom = 2;
    private const float ZoomStep = 1.15f;

    private static readonly Vector2 Margin = new(40, 32);

    private readonly Mask _mask;
    private readonly BoardIcons _icons;
    private readonly CameraFrames _cameras;
    private readonly BoardPointer _pointer;
    private EditGameController? _controller;
    private bool _isFrameOld;
    private float _zoom;
    private Vector2 _offset; // distance in canvas units from the center of the area for the board to the center of the board
    private Vector2 _room;

    /// <param name="mask">Clips the board at the edge of the board area.</param>
    public EditGameView(Mask mask)
    {
        _mask = mask;
        _icons = new(this);
        _cameras = new(this);
        _pointer = new(mask);
        Marks.Add(_icons);
        Marks.Add(_cameras);
        Marks.Add(_pointer);
    }

    public override EditGameController Controller => _controller ?? throw new InvalidOperationException($"{this} shows no level.");

    public override DrawMode Mode => DrawMode.EDITOR;

    public override Mask Mask => _mask;

    /// <summary>Parent of the marks, icons and frames that the editor draws above the pieces. Positions are in board units.</summary>
    public Thing Marks { get; } = new("Marks", new SortGroup { SortingLayer = "GameFront" });

    public Vector2 Size => new Vector2(Controller.Width, Controller.Height) * TileSize;

    private float WholeBoardZoom => Math.Min(1, Math.Min((_room.X - 2 * Margin.X) / Size.X, (_room.Y - 2 * Margin.Y) / Size.Y));

    /// <summary>Called once, before the first level is loaded.</summary>
    public void Initialize(EditGameController controller)
    {
        _controller = controller;
        TileSize = new(controller.Initializer.TileWidth, controller.Initializer.TileHeight);
    }

    /// <summary>Returns the tile at a world position. Null outside the board.</summary>
    public Tile? TileAt(Vector2 point) => CellAt(point) is var cell ? Controller.GetTile((int)MathF.Floor(cell.X), (int)MathF.Floor(cell.Y)) : null;

    /// <summary>Converts a world position to the column and row on the board, with fractions: 0 is the left edge of the first column, 0.5 its center.</summary>
    public Vector2 CellAt(Vector2 point) => CameraOffset.FromWorld(point) / TileSize;

    /// <summary>Returns whether the tile is drawn. Unlike in play, tiles with creators (entities that make new pieces) always are.</summary>
    public override bool Shows(Tile tile) => tile.Visible || tile.HasCreator();

    public override void OnLoadStarted()
    {
        ClearTiles();
        VisibleMaxLayer = Layer.END;
    }

    public override void OnLoadCompleted()
    {
        _isFrameOld = true;
        _icons.RedrawAll();
        ShowWholeBoard();
    }

    /// <summary>Shows all layers again if the new entity is on a hidden one.</summary>
    public override void OnCreateEntity(Tile tile, Entity entity)
    {
        base.OnCreateEntity(tile, entity);
        if (entity.Layer > VisibleMaxLayer) ShowLayers(Layer.END);
    }

    public override void OnUpdateTile(Tile tile)
    {
        base.OnUpdateTile(tile);
        _isFrameOld = true;
        _icons.Redraw(tile);
    }

    public override void OnUpdateEntity(Tile tile, Entity entity)
    {
        base.OnUpdateEntity(tile, entity);
        _icons.Redraw(tile);
    }

    public override Task OnDestroyEntity(Tile tile, Entity entity, bool ignoreEffect)
    {
        if (GetTileView(tile) is { } tileView && tileView.GetEntityView(entity) is { } view)
        {
            var changesNeighbors = view.ChangesNeighbors;
            tileView.DestroyEntityView(view);
            if (changesNeighbors) SendUpdateToAdjacentEntityView(tile, entity.Layer);
        }

        return Task.CompletedTask;
    }

    // Showing and hiding the upper layers of the board

    public bool HidesLayers => VisibleMaxLayer != Layer.END;

    /// <summary>Hides the highest visible layer of entities.</summary>
    public void LayerUp() => ShowLayers(NextLayer(-1) ?? VisibleMaxLayer);

    /// <summary>Shows the lowest hidden layer of entities again.</summary>
    public void LayerDown() => ShowLayers(NextLayer(1) ?? Layer.END);

    public bool ShowsCoordinates => _icons.ShowsCoordinates;

    /// <summary>Switches the numbers of the tiles on or off.</summary>
    public void ShowCoordinate() => _icons.ShowsCoordinates = !_icons.ShowsCoordinates;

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
        _icons.RedrawAll();
    }

    // Zooming and moving the board

    /// <summary>Visible part of the board, in board units.</summary>
    public Rect VisibleArea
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

    public void ShowWholeBoard()
    {
        (_zoom, _offset) = (0, Vector2.Zero);
        PlaceBoard();
    }

    /// <summary>Zooms in or out. The point under the pointer stays in its place.</summary>
    public void Zoom(float steps, Vector2 point)
    {
        var boardPoint = CameraOffset.FromWorld(point);
        _zoom = Math.Clamp(Thing.Scale.X * MathF.Pow(ZoomStep, steps), WholeBoardZoom, MaxZoom);
        PlaceBoard();
        Move(Thing.Parent!.FromWorld(point) - Thing.Parent.FromWorld(CameraOffset.PointToWorld(boardPoint)));
    }

    /// <param name="offset">Distance in canvas units. It is limited, so that a part of the board always remains visible.</param>
    public void Move(Vector2 offset)
    {
        var max = Vector2.Max(Vector2.Zero, (Size * Thing.Scale.X - _room) / 2 + Margin);
        _offset = Vector2.Clamp(_offset + offset, -max, max);
        PlaceBoard();
    }

    /// <summary>Moves a tile to the center of the board area, as far as possible, and marks it for a few seconds.</summary>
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
        if (Thing.Parent!.Box!.Size != _room) PlaceBoard();
        if (!_isFrameOld) return;
        _isFrameOld = false;
        Frame.Redraw(this);
        foreach (var line in Frame.Thing.FindAllBelow<Drawable>()) line.Clipping = new(Mask);
    }

    private void PlaceBoard()
    {
        _room = Thing.Parent!.Box!.Size;
        Thing.Scale = new(Math.Max(_zoom, WholeBoardZoom));
        Thing.Position = _offset;
        CameraOffset.Position = Size / -2;
    }
}
