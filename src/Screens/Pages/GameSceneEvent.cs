namespace VelModule.SceneBase;

/// <summary>Events for the opening and closing of pages.</summary>
public abstract class GameSceneEvent : ScreenEvent<GameSceneEvent>;
