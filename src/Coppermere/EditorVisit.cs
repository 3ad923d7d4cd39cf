using System.Numerics;
using Coppermere.Stage;
using Custom;
using Dovudaz.View;
using VelModule.HotKeyView;
using VelModule.Probeboard;

namespace Coppermere;

/// <summary>Lets testers open the level editor from the game, and return to the map.</summary>
internal sealed class EditorVisit : Part, IHotKeyOwner
{
    private const string Scene = "Editor";

    // Free space in the editor's toolbar, for the button that leads back to the map.
    private static readonly Vector2 InWideBar = new(1000, -27), InPortraitBar = new(414, -83);

    private readonly Thing _back;

    private EditorVisit() : base("EditorVisit", Box.Fill())
    {
        _back = CompactButton.Make("Back to the game", Box.TopLeft(124, 40), () => Leave().Forget());
        Add(_back);
    }

    public IEnumerable<HotKeyBinding> HotKeys => [new("Back to the game", () => Leave().Forget(), Key.Q, Key.LeftControl)];

    /// <summary>Lets testers open the editor, if there are levels to edit.</summary>
    public static void Offer(World world)
    {
        if (LevelFolder.OfProject() is not { } folder) return;
        ProbeboardManager.Instance.OpenEditor = level =>
        {
            world.Scenes.Register(Scene, scene =>
            {
                var editor = new EditView(new EditViewInitializer(), folder, level);
                editor.Thing.Add(new EditorVisit());
                scene.Root.Add(editor.Thing);
            });
            SwitchSceneManager.Instance.SwitchScene("ToEditor", Scene, () => { });
        };
    }

    protected override void OnEnabled()
    {
        ProbeboardManager.Instance.ActivateGestureDetector(false); // the right mouse button erases, instead of opening the testers' panel
        HotKeyHelper.AddKeyBindings(this);
    }

    protected override void OnUpdate() => _back.Box!.Offset = World.Screen.X > World.Screen.Y ? InWideBar : InPortraitBar;

    protected override void OnDisabled()
    {
        HotKeyHelper.RemoveKeyBindings(this);
        ProbeboardManager.Instance.ActivateGestureDetector(true);
    }

    private async Task Leave()
    {
        if (await Thing.FindAbove<EditView>()!.FileManager.ConfirmLeaving()) Navigation.ReturnToMap();
    }
}
