using Dovudaz.BaseSerializer;

namespace Dovudaz;

/// <summary>Board of the level editor. It stores the level as drawn and doesn't play it.</summary>
/// <param name="initializer">Provides the pieces, goals and settings that exist in the game.</param>
/// <param name="view">Receives every change; null without a display.</param>
public class EditGameController(IGameInitializer initializer, IEditGameView? view = null) : GameController(initializer), IEditGameController
{
    private readonly HashSet<Tile> _changed = [];

    public string? Description { get; set; }

    public IEditGameView? View { get; } = view;

    /// <summary>Returns the tiles changed since the last call or since the level was loaded.</summary>
    public Tile[] TakeChangedTiles()
    {
        Tile[] changed = [.. _changed];
        _changed.Clear();
        return changed;
    }

    /// <summary>Restores earlier states of tiles, for undo.</summary>
    /// <param name="states">A large entity is restored only if its lower left tile is included.</param>
    public void Restore(IReadOnlyCollection<(Tile Tile, TileData State)> states)
    {
        var tiles = states.Select(state => state.Tile).ToHashSet();
        foreach (var (tile, _) in states)
        {
            foreach (var entity in tile.Entities.ToArray())
                if (entity is not IRect rect || (GetTile(rect.X, rect.Y) is { } root && tiles.Contains(root))) RemoveFromTiles(tile, entity);
        }

        foreach (var (tile, state) in states)
        {
            LevelConverter.Fill(tile, state);
            OnUpdateTile(tile);
        }

        // A large entity is on several tiles. It is reported only once, at its lower left tile.
        foreach (var (tile, entity) in states.SelectMany(state => state.Tile.Entities.ToArray(), (state, entity) => (state.Tile, entity)).ToArray())
        {
            if (entity is IRect rect && !tile.IsRootInRect(rect)) continue;
            SendCreateEntity(tile, entity, isLoading: true, ignoreMission: true);
            if (entity is IRect) entity.InitializeAfterCreateEntity(this, tile);
        }
    }

    /// <summary>Recalculates the goals, the camera and the scores for stars, which depend on the tiles.</summary>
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

    /// <summary>Reports a change of a large entity at its lower left tile, whichever of its tiles was changed.</summary>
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

    /// <summary>Removes a large entity from all its tiles.</summary>
    public override Task SendDestroyEntity(Tile tile, Entity destroyedEntity, bool ignoreMission, bool ignoreEffect, HitType hitType)
    {
        foreach (var other in RemoveFromTiles(tile, destroyedEntity))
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

    private List<Tile> RemoveFromTiles(Tile tile, Entity entity)
    {
        var cleared = entity is IRect ? Tiles.FindAll(other => other.RemoveEntity(entity)) : [];
        if (tile.RemoveEntity(entity) || !cleared.Contains(tile)) cleared.Add(tile);
        _changed.UnionWith(cleared);
        View?.OnDestroyEntity(tile, entity, ignoreEffect: true).Forget();
        View?.OnUpdateTile(tile);
        return cleared;
    }
}
