/*
 * Stands in for a scene, popup or overlay in the tests and writes each callback it notes to a list
 * owned by the caller, prefixed with the name of its thing. One log shared by several screens
 * therefore shows the order of events between them.
 */
namespace Coppermere.OldToolkit.Tests.SceneDirector;

/// <summary>Scene, popup or overlay that logs all its callbacks.</summary>
internal sealed class OldScreen(List<string> log) : Trait, IGameScene, IPopupWnd, IUIOverlay
{
    public static Thing Make(string name, List<string> log)
    {
        // The sort group and the curtain parts are needed by tests that read a popup's depth or
        // look up the child named "curtain".
        var screen = new Thing(name, new SortGroup(), new OldScreen(log));
        foreach (var part in Curtain.MakeParts()) screen.Add(part);
        return screen;
    }

    public void DoDataExchange() { }

    public void OnEnterScene(object? param) => Note("enters");

    public void OnDidEnterScene() => Note("has entered");

    public void OnLeaveScene() => Note("leaves");

    public void OnEnterPopup(object? param) => Note(param is string text ? $"opens with {text}" : "opens");

    public void OnLeavePopup() => Note("closes");

    public void OnEnterUIOveray(object? param) => Note("enters");

    public void OnLeaveUIOveray() => Note("leaves");

    public void OnEscape() => Note("escape");

    private void Note(string action) => log.Add($"{Thing.Name} {action}");
}
