using Coppermere.OldToolkit;
using Coppermere.Stage;

namespace Coppermere.Gallery.Old;

/// <summary>A scene or popup of the old director that does nothing but stand there.</summary>
internal sealed class DemoScreen : Trait, IGameScene, IPopupWnd
{
    /// <param name="name">By which the director knows it.</param>
    /// <param name="canvas">What makes it a screen of the interface or of the world.</param>
    /// <param name="parts">What is seen.</param>
    public static Thing Make(string name, SortGroup canvas, params Thing[] parts)
    {
        var screen = new Thing(name, canvas, new DemoScreen());
        foreach (var part in (Thing[])[.. parts, .. Curtain.MakeParts()]) screen.Add(part);
        return screen;
    }

    public void DoDataExchange() { }

    public void OnEnterScene(object? param) { }

    public void OnLeaveScene() { }

    public void OnEnterPopup(object? param) { }

    public void OnLeavePopup() { }
}
