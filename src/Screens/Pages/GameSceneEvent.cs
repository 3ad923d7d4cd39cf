namespace VelModule.SceneBase;

/// <summary>Tells that a page comes or goes.</summary>
public abstract class GameSceneEvent : ScreenEvent<GameSceneEvent>;
