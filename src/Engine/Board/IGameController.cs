namespace Dovudaz;

/// <summary>The board of a level: its size, tiles, goals and settings, and the geometry that everything asks for.</summary>
public interface IGameController
{
    IGameInitializer Initializer { get; }
    int Width { get; set; }
    int Height { get; set; }
    string Author { get; set; }

    /// <summary>Every tile, row by row from below.</summary>
    List<Tile> Tiles { get; }

    /// <summary>The goals in the level's order. Slots that the level leaves open are null.</summary>
    List<Mission?> Missions { get; set; }

    List<GlobalSetting> GlobalSettings { get; }

    /// <summary>The moves that the level starts with.</summary>
    int InitialAllowedMove { get; set; }

    int GetAllowedMove();
    void SetAllowedMove(int value);

    /// <summary>Adds moves; zero and less change nothing.</summary>
    void AddAllowedMove(int addValue);

    /// <summary>An empty board for a level reader to fill.</summary>
    void InitializeBeforeLoad();

    /// <summary>Links the filled board and runs the hooks of everything on it.</summary>
    void InitializeAfterLoad();

    Tile CreateTile(int x, int y);

    /// <summary>A clone of the game's template; null when the game has none of that kind.</summary>
    Entity? CreateEntity(EntityIndex index);

    T? CreateEntity<T>(EntityIndex index) where T : Entity;

    Tile? GetTile(int index);
    Tile? GetTile(int x, int y);
    Tile? GetTile(Tile? tile, Direction direction, int distance = 1);

    /// <summary>The tile before or after this one on its conveyor.</summary>
    Tile? GetConveyorTile(Tile tile, bool isPrev);

    T? GetGlobalSetting<T>(GlobalSettingIndex index) where T : GlobalSetting;

    /// <summary>The setting by which creators make that entity.</summary>
    SpawnPieceGlobalSetting? GetSpawnPieceGlobalSetting(Entity entity);

    /// <summary>Entities of a kind, those that cover several tiles counted once.</summary>
    int GetEntityCount(EntityIndex entityIndex);

    /// <summary>Entities that compare equal to the given one.</summary>
    int GetEntityCount(Entity entity);

    int GetEntityCountOfMission(Entity missionEntity);

    /// <summary>What lies on the board, counted.</summary>
    internal BoardTally Tally { get; }

    /// <summary>The ways by which pieces fall.</summary>
    internal BoardFlow Flow { get; }

    /// <summary>Something has changed that decides where pieces fall.</summary>
    internal void ForgetFlow();

    /// <summary>Marks one search over the board, which enters each tile once.</summary>
    internal int NextVisit();

    /// <summary>What covers several tiles is copied once.</summary>
    internal Entity CopyOf(Entity entity);

    // What the board reports. Play scores, counts and shows it; the editor only shows it.

    void OnUpdateTile(Tile tile);

    /// <summary>An entity's look or data changed.</summary>
    void OnChangeEntity(Tile tile, Entity entity);

    /// <summary>An entity rooted on one tile covers another one too.</summary>
    void OnAddEntity(Tile origin, Tile extra, Entity entity);

    void SendCreateEntity(Tile tile, Entity createdEntity, bool isLoading, bool ignoreMission);

    Task SendDestroyEntity(Tile tile, Entity destroyedEntity, bool ignoreMission, bool ignoreEffect, HitType hitType);
}
