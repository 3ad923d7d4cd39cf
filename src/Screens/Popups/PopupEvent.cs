namespace VelModule.SceneBase;

/// <summary>Tells that a popup comes or goes.</summary>
public abstract class PopupEvent : ScreenEvent<PopupEvent>;
