namespace Dovudaz;

/// <summary>View of a board. Tasks complete when their animation has ended; the other methods are notifications.</summary>
public interface IGameView
{
    void OnLoadStarted();
    void OnLoadCompleted();
    void OnCreateTile(Tile tile);
    void OnUpdateTile(Tile tile);
    void OnCreateEntity(Tile tile, Entity entity);

    /// <summary>Called when an entity's state has changed: its durability, a count or a flag.</summary>
    void OnUpdateEntity(Tile tile, Entity entity);

    Task OnDestroyEntity(Tile tile, Entity entity, bool ignoreEffect);

    /// <summary>Called when an entity covers another tile in addition to its origin.</summary>
    void OnAddEntity(Tile origin, Tile extra, Entity entity);
}
