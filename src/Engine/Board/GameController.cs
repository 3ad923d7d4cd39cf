/*
 * Keeps the state of one board and fixes the order in which a level comes to life, while
 * subclasses decide through the abstract methods how changes are reported. To load a level, call
 * InitializeBeforeLoad, fill the properties, then call InitializeAfterLoad; CopyBoard takes the
 * tiles from another board instead. The tally is replaced whenever the tiles are, and the flow is
 * built on first use and kept until it is invalidated.
 */
namespace Dovudaz;

/// <inheritdoc/>
public abstract class GameController(IGameInitializer initializer) : IGameController
{
    private BoardFlow? _flow;
    /// <summary>
    /// Maps large entities of the source board to their copies, so that all tiles of one entity
    /// share one copy.
    /// </summary>
    private Dictionary<Entity, Entity>? _copies;
    private int _lastSearchId;

    public IGameInitializer Initializer { get; } = initializer;

    public int Width { get; set; }

    public int Height { get; set; }

    public string Author { get; set; } = "";

    public List<Tile> Tiles { get; private protected set; } = [];

    public List<Mission?> Missions { get; set; } = [];

    public List<GlobalSetting> GlobalSettings { get; private protected set; } = [];

    public int InitialAllowedMove { get; set; }

    public int AllowedMove { get; private protected set; }

    internal BoardTally Tally { get; private protected set; } = new();

    internal BoardFlow Flow => _flow ??= new(this);

    BoardTally IGameController.Tally => Tally;

    BoardFlow IGameController.Flow => Flow;

    public int GetAllowedMove() => AllowedMove;

    public void SetAllowedMove(int value)
    {
        AllowedMove = value;
        OnChangeAllowedMove(value);
    }

    public void AddAllowedMove(int addValue)
    {
        if (addValue > 0) SetAllowedMove(AllowedMove + addValue);
    }

    public void InitializeBeforeLoad()
    {
        Tally = new();
        Tiles = [];
        Missions = [];
        // Cloned, so that values read from a level don't end up in the initializer's settings,
        // which the next load starts from.
        GlobalSettings = Initializer.GlobalSettings.ConvertAll(setting => setting.Clone());
        ForgetFlow();
    }

    public void InitializeAfterLoad()
    {
        OnLoadStarted();
        InitializeAfterLoadTiles();
        InitializeAfterCreateEntity();
        InitializeAfterLoadMissions();
        foreach (var setting in GlobalSettings) setting.AfterInitialize(this);
        OnLoadCompleted();
    }

    public Tile CreateTile(int x, int y) => Initializer.CreateTile(this, x, y);

    public virtual Entity? CreateEntity(EntityIndex index) => Initializer.EntityTemplates.GetValueOrDefault(index)?.Clone();

    /// <summary>
    /// Returns null for an unknown index, but throws InvalidCastException if the template has
    /// another type.
    /// </summary>
    public T? CreateEntity<T>(EntityIndex index) where T : Entity => (T?)CreateEntity(index);

    public Tile? GetTile(int index) => (uint)index < (uint)Tiles.Count ? Tiles[index] : null;

    /// <summary>
    /// x needs its own check: on a board 5 wide, (5, 0) would otherwise become index 5, which is
    /// the tile at (0, 1).
    /// </summary>
    public Tile? GetTile(int x, int y) => (uint)x < (uint)Width && (uint)y < (uint)Height ? GetTile(x + y * Width) : null;

    public Tile? GetTile(Tile? tile, Direction direction, int distance = 1)
    {
        var (x, y) = direction.Offset();
        // Without the test for (0, 0), NONE would return the tile itself as its own neighbor.
        return tile is null || (x, y) == (0, 0) ? null : GetTile(tile.X + x * distance, tile.Y + y * distance);
    }

    public Tile? GetConveyorTile(Tile tile, bool isPrev) => tile.GetEntity(Layer.CONVEYOR) is IConveyor conveyor
        ? GetTile(tile, isPrev ? conveyor.Input : conveyor.Output)
        : null;

    public T? GetGlobalSetting<T>(GlobalSettingIndex index) where T : GlobalSetting
    {
        foreach (var setting in GlobalSettings)
        {
            if (setting.Index == index) return (T)setting;
        }

        return null;
    }

    public SpawnPieceGlobalSetting? GetSpawnPieceGlobalSetting(Entity entity)
    {
        foreach (var setting in GlobalSettings)
        {
            if (setting is not SpawnPieceGlobalSetting { Parameter.CreatorEntity: { } created } spawn) continue;
            // Some entities need a setting for exactly their variant, as decided by CompareTo; for
            // the others the same index is enough. The first match in the list wins.
            if (entity.SeparateSpawnSettingByDisplayType ? created.CompareTo(entity) == 0 : created.Index == entity.Index) return spawn;
        }

        return null;
    }

    public int GetEntityCount(EntityIndex entityIndex) => Count((_, entity) => entity.Index == entityIndex);

    public int GetEntityCount(Entity entity) => Count((_, other) => other.CompareTo(entity) == 0);

    public int GetEntityCountOfMission(Entity missionEntity) => Count((tile, entity) => entity.IsValidMission(tile, missionEntity));

    public abstract void OnUpdateTile(Tile tile);

    public abstract void OnChangeEntity(Tile tile, Entity entity);

    public abstract void OnAddEntity(Tile origin, Tile extra, Entity entity);

    public abstract void SendCreateEntity(Tile tile, Entity createdEntity, bool isLoading, bool ignoreMission);

    public abstract Task SendDestroyEntity(Tile tile, Entity destroyedEntity, bool ignoreMission, bool ignoreEffect,
        HitType hitType);

    void IGameController.InvalidateFlow() => ForgetFlow();

    private void ForgetFlow() => _flow = null;

    /// <summary>
    /// Starts at 1 and isn't reset by a load, so a new search doesn't reuse the number of an
    /// earlier one.
    /// </summary>
    int IGameController.CreateSearchId() => ++_lastSearchId;

    protected abstract void OnLoadStarted();

    protected abstract void OnLoadCompleted();

    protected abstract void OnCreateTile(Tile tile);

    protected virtual void OnCreateMission(Mission mission)
    {
    }

    protected virtual void OnChangeAllowedMove(int newAllowedMove)
    {
    }

    protected virtual void InitializeAfterCreateEntity()
    {
        foreach (var tile in Tiles)
        {
            // Loops over a copy, because the live enumerator could skip an entity if this call
            // changes the tile. An entity on several tiles is called once for each of them.
            foreach (var entity in tile.Entities.ToArray()) entity.InitializeAfterCreateEntity(this, tile);
        }
    }

    /// <summary>Copies all tiles and entities of another board.</summary>
    private protected void CopyBoard(IGameController source)
    {
        // Width and Height aren't copied here, although lookups by coordinates depend on them.
        Tally = new();
        _copies = null;
        Tiles = new(source.Tiles.Count);
        foreach (var tile in source.Tiles) Tiles.Add(Initializer.CreateTile(this, tile));
        _copies = null;
        // Needs a second pass, because a piece may have come from a tile with a higher index: on a
        // board 9 wide, tile 3 can refer to tile 12 above it, which doesn't exist yet when tile 3
        // is copied.
        foreach (var tile in source.Tiles)
        {
            if (tile.LastDropFromTile is { } from) Tiles[tile.Index].LastDropFromTile = Tiles[from.Index];
        }

        LinkTiles();
        // Both boards share one flow object until one of them invalidates it, which clears only
        // that board's own reference. It is assigned last, so that making and linking the tiles
        // can't discard it.
        _flow = source.Flow;
    }

    Entity IGameController.CopyOf(Entity entity)
    {
        if (entity is not IRect) return entity.Clone();

        // Compares by reference, so two large entities with equal data still get separate copies.
        // For one that covers four tiles, the first call clones it and the other three return that
        // clone.
        _copies ??= new(ReferenceEqualityComparer.Instance);
        if (!_copies.TryGetValue(entity, out var copy)) _copies.Add(entity, copy = entity.Clone());
        return copy;
    }

    private void LinkTiles()
    {
        foreach (var tile in Tiles) tile.CalculateAroundTiles();
    }

    private void InitializeAfterLoadTiles()
    {
        LinkTiles();
        foreach (var tile in Tiles) OnCreateTile(tile);
        // Separate loops make sure that OnCreateAfterLoad has run for all entities before the
        // first one is reported.
        foreach (var tile in Tiles)
        {
            foreach (var entity in tile.Entities) entity.OnCreateAfterLoad(this, tile);
        }

        foreach (var tile in Tiles)
        {
            foreach (var entity in tile.Entities) SendCreateEntity(tile, entity, isLoading: true, ignoreMission: true);
        }
    }

    // Score goals come last: they use the score for the first star, which depends on all other goals.
    protected void InitializeAfterLoadMissions()
    {
        // false sorts before true and the sort is stable, so the other goals keep their order.
        // Empty slots are sorted along and skipped.
        foreach (var mission in Missions.OrderBy(mission => mission is ReachScoreMission)) mission?.AfterInitialize(this, Tiles);
        foreach (var mission in Missions)
        {
            if (mission is not null) OnCreateMission(mission);
        }
    }

    // Counts an entity that covers several tiles only at its lower left tile.
    private int Count(Func<Tile, Entity, bool> isCounted)
    {
        var count = 0;
        foreach (var tile in Tiles)
        {
            foreach (var entity in tile.Entities)
            {
                if (!isCounted(tile, entity) || (entity is IRect rect && !tile.IsRootInRect(rect))) continue;

                count++;
                // A tile adds at most 1, even if several of its entities match.
                break;
            }
        }

        return count;
    }
}
