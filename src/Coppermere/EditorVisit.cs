using Coppermere.Stage;
using Custom;
using Dovudaz.View;
using VelModule.HotKeyView;
using VelModule.Probeboard;

namespace Coppermere;

/// <summary>Leads a tester from the game to the level editor, and back to the map.</summary>
internal sealed class EditorVisit : Part, IHotKeyOwner
{
    private const string Scene = "Editor";

    private readonly EditView _editor;

    private EditorVisit(EditView editor) : base("EditorVisit", new Canvas { Order = 1 })
    {
        _editor = editor;
        Add(WorkButton.Make("Back to the game", Box.Bottom(170, 36, y: 12), () => Leave().Forget()));
    }

    public IEnumerable<HotKeyBinding> HotKeys => [new("Back to the game", () => Leave().Forget(), Key.Q, Key.LeftControl)];

    /// <summary>Testers have a button for it, where there are levels that can be edited.</summary>
    public static void Offer(World world)
    {
        if (LevelFolder.OfProject() is not { } folder) return;
        ProbeboardManager.Instance.OpenEditor = level =>
        {
            world.Scenes.Plan(Scene, scene =>
            {
                var editor = new EditView(new EditViewInitializer(), folder, level);
                scene.Root.Add(editor.Thing);
                scene.Root.Add(new EditorVisit(editor));
            });
            SwitchSceneManager.Instance.SwitchScene("ToEditor", Scene, () => { });
        };
    }

    protected override void OnEnabled()
    {
        ProbeboardManager.Instance.ActivateGestureDetector(false); // there the right button erases
        HotKeyHelper.AddKeyBindings(this);
    }

    protected override void OnDisabled()
    {
        HotKeyHelper.RemoveKeyBindings(this);
        ProbeboardManager.Instance.ActivateGestureDetector(true);
    }

    private async Task Leave()
    {
        if (await _editor.Inspector.CheckModifiedLevel()) Ways.ToMap();
    }
}
