namespace Dovudaz.View;

/// <summary>View of a tile and of the entities on it.</summary>
public sealed class TileView : Recycler
{
    /// <summary>Layer for the touch areas of tiles, on which the game looks for the touched tile.</summary>
    public const string TouchLayer = "TileView";

    private readonly List<EntityView> _shown = [];
    private readonly List<EntityView> _hidden = [];
    private readonly List<EntityView> _waiting = []; // views created in advance for new pieces that will drop from this tile
    private readonly List<EntityView> _updating = []; // copy of the list of views for the update, during which views can move to other tiles
    private readonly Sprite _ground = new() { SortingLayer = "Game" };
    private GameView? _view;
    private Tile? _tile;

    public static Template Template { get; } = new("Tile", () =>
    {
        var view = new TileView();
        return new("Tile", view) { new Thing("Ground", view._ground) { Scale = new(Picture.PerWorldUnit) } };
    });

    public Tile Tile => _tile ?? throw new InvalidOperationException($"{this} has no tile yet.");

    /// <summary>Views of the tile's entities, in the order in which they came to the tile.</summary>
    public IReadOnlyList<EntityView> EntityViews => _shown;

    private GameView View => _view ?? throw new InvalidOperationException($"{this} is on no board yet.");

    // The cast is safe, because pieces fall only in play, not in the editor.
    private FallingColumns Columns => ((PlayGameView)View).Columns;

    public void OnCreate(GameView view, Tile tile)
    {
        (_view, _tile) = (view, tile);
        Thing.Layer = TouchLayer;
        (Thing.Position, Thing.Scale) = (view.GetTilePosition(tile), Vector2.One);
        if (!Thing.TryFind<TouchArea>(out _)) Thing.Add(new TouchArea(view.TileSize.X, view.TileSize.Y) { SortingLayer = "Game" });
        OnUpdateTile();
    }

    public void OnUpdateTile()
    {
        var isShown = View.Shows(Tile);
        _ground.Picture = World.Pictures[isShown ? "board_sell" : Tile.CanPassThroughPiece ? "edit_invisible" : "editor_immovable"];
        _ground.Enabled = isShown || View.Mode == DrawMode.EDITOR;
        _ground.Clipping = View.Mode == DrawMode.EDITOR ? new(View.Mask) : default;
    }

    public void DestroySelf()
    {
        foreach (var view in (EntityView[])[.. _shown, .. _waiting, .. _hidden])
            if (view.Thing.Parent == Thing) view.DestroySelf(); // a view that covers several tiles is a child of only one of them, which destroys it
        _shown.Clear();
        _waiting.Clear();
        _hidden.Clear();
        Pool.AbandonImmediate(Thing);
    }

    // Methods called in every frame

    /// <summary>Moves the views by one frame. Views that cover several tiles are moved only by their root tile.</summary>
    public void BeforeGameUpdate()
    {
        if (_shown.Count == 0 && _waiting.Count == 0) return;
        _updating.Clear();
        _updating.AddRange(_shown);
        _updating.AddRange(_waiting);
        foreach (var view in _updating)
            if (view.Entity is not IRect rect || Tile.IsRootInRect(rect)) view.BeforeGameUpdate(this);
    }

    public void AfterGameUpdate()
    {
        for (var i = 0; i < _shown.Count; i++) _shown[i].AfterGameUpdate();
    }

    /// <summary>Tells the pieces on and above this tile how far the piece that landed here has fallen.</summary>
    public void SendMoveDistance(int distance) => Columns.SendMoveDistance(this, distance);

    /// <summary>Pushes this tile's movable pieces away from a world position. The task ends when they are back.</summary>
    public Task AnimateShockWave(float strengthMultiplier, Vector2 origin) =>
        Task.WhenAll(GetCanMoveEntityViews().ConvertAll(view => view.DoShockWaveMove(origin, strengthMultiplier)));

    // Views of the tile's entities

    public EntityView? GetEntityView(Entity entity) =>
        _shown.Find(view => view.Entity == entity) ?? _hidden.Find(view => view.Entity == entity);

    public EntityView? GetEntityView(Layer layer) => _shown.Find(view => view.Entity.Layer == layer);

    /// <summary>Creates a view in the center of the tile.</summary>
    public EntityView CreateEntityView(Entity entity)
    {
        var view = ViewFactory.CreateEntityView(Thing, Tile, entity, View.Mode, View.VisibleMaxLayer);
        _shown.Add(view);
        return view;
    }

    /// <param name="view">View from another tile, or a new one.</param>
    /// <param name="keepPlace">Leaves the view at its position on the screen, from where it can move to the tile.</param>
    public void AddEntityView(EntityView view, bool keepPlace)
    {
        view.Thing.MoveTo(Thing, keepPlace);
        _shown.Add(view);
    }

    /// <summary>Adds the view of a large piece that covers this tile, but is a child of another tile's view.</summary>
    public void ListEntityView(EntityView view) => _shown.Add(view);

    /// <summary>Removes a view from this tile without destroying it.</summary>
    public void RemoveEntityView(EntityView view) => _shown.Remove(view);

    public List<EntityView> DetachEntityViews(IReadOnlyList<Entity> entities)
    {
        var views = _shown.FindAll(view => entities.Contains(view.Entity));
        _shown.RemoveAll(views.Contains);
        return views;
    }

    public List<EntityView> GetCanMoveEntityViews() => _shown.FindAll(view => view.Entity.CanMove());

    public void DestroyEntityView(EntityView view)
    {
        if (!_shown.Remove(view) && !_hidden.Remove(view)) return;
        if (view.Entity is IRect) View.RemoveFromAllTiles(view);
        view.DestroySelf();
    }

    // Views of new pieces that drop from this tile

    /// <summary>Shows a piece that will drop from this tile. Until then it waits behind the tile, in line with the other waiting pieces.</summary>
    public void OnPreCreateEntity(Tile dropToTile, Entity entity, int order)
    {
        var view = ViewFactory.CreateEntityView(Thing, Tile, entity, DrawMode.GAME);
        view.Thing.Position = (View.GetTilePosition(Tile) - View.GetTilePosition(dropToTile)) * (order + 1);
        _waiting.Add(view);
        view.MoveIn().Forget();
    }

    /// <summary>Adds views for new entities that fell here from <paramref name="start"/>: those that waited there, or new ones.</summary>
    public void CreateMissingEntityViews(TileView start)
    {
        foreach (var entity in Tile.Entities)
        {
            if (_shown.Exists(view => view.Entity == entity)) continue;
            if (start._waiting.Find(view => view.Entity == entity) is { } waiting)
            {
                start._waiting.Remove(waiting);
                AddEntityView(waiting, keepPlace: true);
                continue;
            }

            var offset = start.Thing.Position - Thing.Position;
            CreateEntityView(entity).Thing.Position = offset + Columns.GetStartOffset(this, offset);
        }
    }

    // Hiding and showing of entities

    public Task HideEntityViews(HideReason reason)
    {
        var views = _shown.FindAll(view => view.Entity.CanBeHidden());
        _shown.RemoveAll(views.Contains);
        _hidden.AddRange(views);
        return Task.WhenAll(views.ConvertAll(view => view.OnHide(reason)));
    }

    public Task RestoreHideEntityViews(HideReason reason)
    {
        EntityView[] views = [.. _hidden];
        _hidden.Clear();
        _shown.AddRange(views);
        return Task.WhenAll(Array.ConvertAll(views, view => view.OnRestore(reason)));
    }
}
