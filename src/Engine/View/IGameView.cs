namespace Dovudaz;

/// <summary>A board on the screen. Tasks end when their animation has; everything else is a notice.</summary>
public interface IGameView
{
    void OnLoadStarted();
    void OnLoadCompleted();
    void OnCreateTile(Tile tile);
    void OnUpdateTile(Tile tile);
    void OnCreateEntity(Tile tile, Entity entity);

    /// <summary>An entity's state changed: its durability, a count, a flag.</summary>
    void OnUpdateEntity(Tile tile, Entity entity);

    Task OnDestroyEntity(Tile tile, Entity entity, bool ignoreEffect);

    /// <summary>An entity rooted on one tile covers another one too.</summary>
    void OnAddEntity(Tile origin, Tile extra, Entity entity);
}
