namespace Coppermere.OldToolkit;

/// <summary>Fills the view; one is current at a time.</summary>
public interface IGameScene : IHandlerBase
{
    /// <param name="param">What the caller passed, or the screen's own thing.</param>
    void OnEnterScene(object? param);

    void OnLeaveScene();
}

/// <summary>Lies over a scene, on a stack.</summary>
public interface IPopupWnd : IHandlerBase
{
    /// <inheritdoc cref="IGameScene.OnEnterScene"/>
    void OnEnterPopup(object? param);

    void OnLeavePopup();
}

/// <summary>Lies over a scene for as long as it likes.</summary>
public interface IUIOverlay : IHandlerBase
{
    /// <inheritdoc cref="IGameScene.OnEnterScene"/>
    void OnEnterUIOveray(object? param);

    void OnLeaveUIOveray();
}

/// <summary>Moves a popup as it comes and goes.</summary>
public interface IAnimationHandler
{
    Task CoShowAnimation();

    Task CoHideAnimation();
}

/// <summary>Marks a director.</summary>
public interface IDirector;

/// <summary>Marks a widget.</summary>
public interface IWidget;
