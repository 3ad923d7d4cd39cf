using Custom;

namespace Dovudaz.View;

/// <summary>
/// A board on the screen, whether it is played or edited: the cells with all that lies on them, and the frame. A hundred of its
/// units are one of the world unless the thing is scaled.
/// </summary>
public abstract class GameView : Trait, IGameView
{
    private readonly List<TileView> _tileViews = []; // by the index of their tiles

    protected GameView() => CameraOffset = new("CameraOffset") { Tiles, Frame.Thing };

    public abstract IGameController Controller { get; }

    /// <summary>What it is drawn for.</summary>
    public virtual DrawMode Mode => DrawMode.GAME;

    /// <summary>What lies higher is hidden.</summary>
    public Layer VisibleMaxLayer { get; protected set; } = Layer.END;

    /// <summary>Cuts all that lies on the board.</summary>
    public abstract Mask Mask { get; }

    public Vector2 TileSize { get; protected set; }

    /// <summary>The thing that moves with the board. Effects and flights over the board belong here.</summary>
    public Thing CameraOffset { get; }

    public IReadOnlyList<TileView> TileViews => _tileViews;

    protected Thing Tiles { get; } = new("Tiles");

    protected BoardBounds Frame { get; } = new();

    public TileView? GetTileView(Tile tile) => GetTileView(tile.Index);

    public TileView? GetTileView(int index) => index >= 0 && index < _tileViews.Count ? _tileViews[index] : null;

    /// <summary>The middle of a tile, on the board.</summary>
    public Vector2 GetTilePosition(Tile tile) => new Vector2(tile.X + 0.5f, tile.Y + 0.5f) * TileSize;

    /// <summary>The tile is part of what is seen as the board.</summary>
    public virtual bool Shows(Tile tile) => tile.CanShow(DrawMode.GAME);

    public virtual void OnLoadStarted() { }

    public abstract void OnLoadCompleted();

    public void OnCreateTile(Tile tile)
    {
        var tileView = ViewFactory.Lend<TileView>(TileView.Template, Tiles);
        tileView.OnCreate(this, tile);
        _tileViews.Add(tileView);
    }

    public virtual void OnUpdateTile(Tile tile) => GetTileView(tile)?.OnUpdateTile();

    public virtual void OnCreateEntity(Tile tile, Entity entity)
    {
        if (GetTileView(tile)?.CreateEntityView(entity).ChangesNeighbours == true) SendUpdateToAdjacentEntityView(tile, entity.Layer);
    }

    public virtual void OnUpdateEntity(Tile tile, Entity entity) =>
        GetTileView(tile)?.GetEntityView(entity)?.OnUpdate(tile, entity, VisibleMaxLayer);

    public void OnAddEntity(Tile origin, Tile extra, Entity entity)
    {
        if (GetTileView(origin)?.GetEntityView(entity) is not { } view || GetTileView(extra) is not { } covered) return;
        Displace(covered, view);
        covered.ListEntityView(view);
    }

    public abstract Task OnDestroyEntity(Tile tile, Entity entity, bool ignoreEffect);

    /// <summary>What covers several tiles is listed by all of them.</summary>
    internal void RemoveFromAllTiles(EntityView view)
    {
        foreach (var tileView in _tileViews) tileView.RemoveEntityView(view);
    }

    protected void ClearTiles()
    {
        foreach (var tileView in _tileViews) tileView.DestroySelf();
        _tileViews.Clear();
        Frame.Abandon();
    }

    /// <summary>What lies on the same layer around a tile may look different now.</summary>
    protected void SendUpdateToAdjacentEntityView(Tile tile, Layer layer)
    {
        foreach (var neighbour in tile.AdjacentTiles) SendUpdateEntityByLayer(neighbour, layer);
    }

    protected void SendUpdateEntityByLayer(Tile tile, Layer layer)
    {
        if (tile.GetEntity(layer) is { } entity) OnUpdateEntity(tile, entity);
    }

    /// <summary>A large piece takes the place of what lies on its layer, and the board doesn't tell of that.</summary>
    protected void Displace(TileView tile, EntityView view)
    {
        if (tile.GetEntityView(view.Entity.Layer) is not { } replaced || replaced == view) return;
        tile.RemoveEntityView(replaced);
        if (!_tileViews.Exists(other => other.EntityViews.Contains(replaced))) replaced.DestroySelf();
    }

    protected override void OnCreated() => Thing.Add(CameraOffset);
}
