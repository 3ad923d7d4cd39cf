namespace Coppermere.OldToolkit;

/// <summary>Screen that fills the view. Only one is shown at a time.</summary>
public interface IGameScene : IHandlerBase
{
    /// <param name="param">Value passed by the caller, or the screen's own thing if that is null.</param>
    void OnEnterScene(object? param);

    void OnLeaveScene();
}

/// <summary>Popup over a scene. Open popups form a stack.</summary>
public interface IPopupWnd : IHandlerBase
{
    /// <inheritdoc cref="IGameScene.OnEnterScene"/>
    void OnEnterPopup(object? param);

    void OnLeavePopup();
}

/// <summary>Overlay over a scene. It stays until it is closed.</summary>
public interface IUIOverlay : IHandlerBase
{
    /// <inheritdoc cref="IGameScene.OnEnterScene"/>
    void OnEnterUIOveray(object? param);

    void OnLeaveUIOveray();
}

/// <summary>Animates a popup while it opens and closes.</summary>
public interface IAnimationHandler
{
    Task CoShowAnimation();

    Task CoHideAnimation();
}

/// <summary>Marker interface for classes that control the screens.</summary>
public interface IDirector;

/// <summary>Marker interface for widgets.</summary>
public interface IWidget;
