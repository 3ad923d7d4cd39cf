using Dovudaz.BaseSerializer;

namespace Dovudaz;

/// <summary>A level as it was drawn: nothing on it is in play yet.</summary>
/// <param name="initializer">Whose pieces, goals and settings it is made of.</param>
/// <param name="view">It is told of every change.</param>
public class EditGameController(IGameInitializer initializer, IEditGameView? view = null) : GameController(initializer), IEditGameController
{
    private readonly HashSet<Tile> _changed = [];

    public string? Description { get; set; }

    public IEditGameView? View { get; } = view;

    /// <summary>The tiles that have changed since this was last asked, or since the level was loaded.</summary>
    public Tile[] TakeChangedTiles()
    {
        Tile[] changed = [.. _changed];
        _changed.Clear();
        return changed;
    }

    /// <summary>Makes tiles what they once were.</summary>
    /// <param name="states">What is large belongs to its lower left tile: it stays where that isn't among them.</param>
    public void Restore(IReadOnlyCollection<(Tile Tile, TileData State)> states)
    {
        var tiles = states.Select(state => state.Tile).ToHashSet();
        foreach (var (tile, _) in states)
        {
            foreach (var entity in tile.Entities.ToArray())
                if (entity is not IRect rect || (GetTile(rect.X, rect.Y) is { } root && tiles.Contains(root))) TakeAway(tile, entity);
        }

        foreach (var (tile, state) in states)
        {
            LevelConverter.Fill(tile, state);
            OnUpdateTile(tile);
        }

        // What is large spreads over tiles that come later, and is no news there.
        foreach (var (tile, entity) in states.SelectMany(state => state.Tile.Entities.ToArray(), (state, entity) => (state.Tile, entity)).ToArray())
        {
            if (entity is IRect rect && !tile.IsRootInRect(rect)) continue;
            SendCreateEntity(tile, entity, isLoading: true, ignoreMission: true);
            if (entity is IRect) entity.InitializeAfterCreateEntity(this, tile);
        }
    }

    /// <summary>Works out anew what goals and stars take from the board.</summary>
    public void Recount()
    {
        InitializeAfterLoadMissions();
        GetGlobalSetting<CameraGlobalSetting>(GlobalSettingIndex.CAMERA)?.InitializeAfterLoad(this);
        GetGlobalSetting<ScoreGlobalSetting>(GlobalSettingIndex.SCORE)?.AfterInitialize(this);
    }

    public override void OnUpdateTile(Tile tile)
    {
        _changed.Add(tile);
        View?.OnUpdateTile(tile);
    }

    /// <summary>What is large changes on the tile where it is stored, whichever of its tiles was touched.</summary>
    public override void OnChangeEntity(Tile tile, Entity entity)
    {
        if (entity is IRect rect) tile = GetTile(rect.X, rect.Y) ?? tile;
        _changed.Add(tile);
        View?.OnUpdateEntity(tile, entity);
    }

    public override void OnAddEntity(Tile origin, Tile extra, Entity entity)
    {
        _changed.Add(extra);
        View?.OnAddEntity(origin, extra, entity);
    }

    public override void SendCreateEntity(Tile tile, Entity createdEntity, bool isLoading, bool ignoreMission)
    {
        _changed.Add(tile);
        View?.OnCreateEntity(tile, createdEntity);
        View?.OnUpdateTile(tile);
    }

    /// <summary>What lies on several tiles leaves them all.</summary>
    public override Task SendDestroyEntity(Tile tile, Entity destroyedEntity, bool ignoreMission, bool ignoreEffect, HitType hitType)
    {
        foreach (var other in TakeAway(tile, destroyedEntity))
            if (other != tile) other.ValidatePiece(destroyedEntity.Layer);
        return Task.CompletedTask;
    }

    protected override void OnLoadStarted()
    {
        _changed.Clear();
        View?.OnLoadStarted();
    }

    protected override void OnLoadCompleted()
    {
        _changed.Clear();
        View?.OnLoadCompleted();
    }

    protected override void OnCreateTile(Tile tile) => View?.OnCreateTile(tile);

    private List<Tile> TakeAway(Tile tile, Entity entity)
    {
        var left = entity is IRect ? Tiles.FindAll(other => other.RemoveEntity(entity)) : [];
        if (tile.RemoveEntity(entity) || !left.Contains(tile)) left.Add(tile);
        _changed.UnionWith(left);
        View?.OnDestroyEntity(tile, entity, ignoreEffect: true).Forget();
        View?.OnUpdateTile(tile);
        return left;
    }
}
