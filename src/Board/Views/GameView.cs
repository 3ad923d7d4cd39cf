using Custom;

namespace Dovudaz.View;

/// <summary>
/// View of a board in play or in the editor: cells, entities and frame. Its positions are in board units. At normal size, 100
/// board units are one world unit.
/// </summary>
public abstract class GameView : Trait, IGameView
{
    private readonly List<TileView> _tileViews = []; // views of the tiles, with the same indexes as the tiles

    protected GameView() => CameraOffset = new("CameraOffset") { Tiles, Frame.Thing };

    public abstract IGameController Controller { get; }

    public virtual DrawMode Mode => DrawMode.GAME;

    /// <summary>Highest layer whose entities are visible. The level editor can hide those above it.</summary>
    public Layer VisibleMaxLayer { get; protected set; } = Layer.END;

    /// <summary>Clips the pieces on the board, except for parts that may overhang.</summary>
    public abstract Mask Mask { get; }

    public Vector2 TileSize { get; protected set; }

    /// <summary>Thing that moves with the board. Parent of effects and flying pieces.</summary>
    public Thing CameraOffset { get; }

    public IReadOnlyList<TileView> TileViews => _tileViews;

    protected Thing Tiles { get; } = new("Tiles");

    protected BoardBounds Frame { get; } = new();

    public TileView? GetTileView(Tile tile) => GetTileView(tile.Index);

    public TileView? GetTileView(int index) => index >= 0 && index < _tileViews.Count ? _tileViews[index] : null;

    /// <summary>Center of a tile, in board units.</summary>
    public Vector2 GetTilePosition(Tile tile) => new Vector2(tile.X + 0.5f, tile.Y + 0.5f) * TileSize;

    /// <summary>Returns whether the tile is drawn as part of the board.</summary>
    public virtual bool Shows(Tile tile) => tile.CanShow(DrawMode.GAME);

    public virtual void OnLoadStarted() { }

    public abstract void OnLoadCompleted();

    public void OnCreateTile(Tile tile)
    {
        var tileView = ViewFactory.GetFromPool<TileView>(TileView.Template, Tiles);
        tileView.OnCreate(this, tile);
        _tileViews.Add(tileView);
    }

    public virtual void OnUpdateTile(Tile tile) => GetTileView(tile)?.OnUpdateTile();

    public virtual void OnCreateEntity(Tile tile, Entity entity)
    {
        if (GetTileView(tile)?.CreateEntityView(entity).ChangesNeighbors == true) SendUpdateToAdjacentEntityView(tile, entity.Layer);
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

    /// <summary>Removes a view from all tiles that it covers.</summary>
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

    /// <summary>Updates entities on the same layer around a tile, because their look may depend on it.</summary>
    protected void SendUpdateToAdjacentEntityView(Tile tile, Layer layer)
    {
        foreach (var neighbor in tile.AdjacentTiles) SendUpdateEntityByLayer(neighbor, layer);
    }

    protected void SendUpdateEntityByLayer(Tile tile, Layer layer)
    {
        if (tile.GetEntity(layer) is { } entity) OnUpdateEntity(tile, entity);
    }

    /// <summary>Removes the view that a large piece replaces on its layer. The engine reports no event for the replaced piece.</summary>
    protected void Displace(TileView tile, EntityView view)
    {
        if (tile.GetEntityView(view.Entity.Layer) is not { } replaced || replaced == view) return;
        tile.RemoveEntityView(replaced);
        if (!_tileViews.Exists(other => other.EntityViews.Contains(replaced))) replaced.DestroySelf();
    }

    protected override void OnCreated() => Thing.Add(CameraOffset);
}
