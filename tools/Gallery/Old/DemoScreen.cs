using Coppermere.OldToolkit;
using Coppermere.Stage;

namespace Coppermere.Gallery.Old;

/// <summary>An empty scene or popup for the scene director of the old toolkit.</summary>
internal sealed class DemoScreen : Trait, IGameScene, IPopupWnd
{
    /// <param name="name">Name by which the director finds the screen.</param>
    /// <param name="canvas">A canvas for an interface screen, or a sort group for a screen in the world.</param>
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
