namespace Dovudaz;

/// <summary>The board of a level: size, tiles, goals, settings and geometry.</summary>
public interface IGameController
{
    IGameInitializer Initializer { get; }
    int Width { get; set; }
    int Height { get; set; }
    string Author { get; set; }

    /// <summary>All tiles, row by row from the bottom.</summary>
    List<Tile> Tiles { get; }

    /// <summary>The goals in the level's order. Unused slots are null.</summary>
    List<Mission?> Missions { get; set; }

    List<GlobalSetting> GlobalSettings { get; }

    int InitialAllowedMove { get; set; }

    int GetAllowedMove();
    void SetAllowedMove(int value);

    /// <summary>Adds moves. Zero and negative values are ignored.</summary>
    void AddAllowedMove(int addValue);

    /// <summary>Clears the board before a level is read into it.</summary>
    void InitializeBeforeLoad();

    /// <summary>Called when a level has been read. Links the tiles and initializes entities, goals and settings.</summary>
    void InitializeAfterLoad();

    Tile CreateTile(int x, int y);

    /// <summary>Creates an entity from the game's template; null if the game has no such template.</summary>
    Entity? CreateEntity(EntityIndex index);

    T? CreateEntity<T>(EntityIndex index) where T : Entity;

    Tile? GetTile(int index);
    Tile? GetTile(int x, int y);
    Tile? GetTile(Tile? tile, Direction direction, int distance = 1);

    /// <summary>Returns the previous or next tile on the conveyor belt of the given tile.</summary>
    Tile? GetConveyorTile(Tile tile, bool isPrev);

    T? GetGlobalSetting<T>(GlobalSettingIndex index) where T : GlobalSetting;

    /// <summary>The setting that tells creators how often to make this entity; null if the level has none.</summary>
    SpawnPieceGlobalSetting? GetSpawnPieceGlobalSetting(Entity entity);

    /// <summary>Number of entities of this kind. An entity that covers several tiles counts once.</summary>
    int GetEntityCount(EntityIndex entityIndex);

    /// <summary>Number of entities that are equal to this one, as decided by <see cref="Entity.CompareTo"/>.</summary>
    int GetEntityCount(Entity entity);

    int GetEntityCountOfMission(Entity missionEntity);

    internal BoardTally Tally { get; }

    internal BoardFlow Flow { get; }

    /// <summary>Discards the calculated flow of pieces. Called after changes that decide where pieces fall.</summary>
    internal void InvalidateFlow();

    /// <summary>Returns a number for a new search over the board. The search marks visited tiles with it.</summary>
    internal int CreateSearchId();

    /// <summary>Returns this board's copy of an entity from the original board. An entity that covers several tiles is copied only once.</summary>
    internal Entity CopyOf(Entity entity);

    // The following methods are called for changes on the board. During play, changes are scored, counted for goals and shown; the editor only shows them.

    void OnUpdateTile(Tile tile);

    /// <summary>Called when the data or the appearance of an entity has changed.</summary>
    void OnChangeEntity(Tile tile, Entity entity);

    /// <summary>Called when an entity of one tile now also covers another tile.</summary>
    void OnAddEntity(Tile origin, Tile extra, Entity entity);

    void SendCreateEntity(Tile tile, Entity createdEntity, bool isLoading, bool ignoreMission);

    Task SendDestroyEntity(Tile tile, Entity destroyedEntity, bool ignoreMission, bool ignoreEffect, HitType hitType);
}
