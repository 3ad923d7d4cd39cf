namespace VelModule.SceneBase;

public abstract class PopupEvent : ScreenEvent<PopupEvent>;
