using Coppermere.Stage;
using Custom;
using VelModule.Lynxwood;

namespace Coppermere.Gallery.Screens;

/// <summary>Asks a question, and can open the next popup on top of itself.</summary>
internal sealed class DemoPopup : PopupHandler
{
    public static Thing Build(string name, string[] all)
    {
        var depth = Array.IndexOf(all, name);
        var curtain = new Image(World.Current.Pictures.Plain);
        var panel = new Thing("Panel", new Box(560, 620, 0, 60 - 70 * depth), new Image("panel"))
        {
            Parts.Title(name, 290),
            new Thing("Question", new Box(460, 90, 0, 170), new Label("Shall we bake a cake?", 40, GameText.OnCream)),
            Parts.Button("Yes", () => PopupManager.Close("yes"), y: 50),
            Parts.Button("No", () => PopupManager.Close("no"), isGreen: false, y: -70),
        };
        if (depth + 1 < all.Length) panel.Add(Parts.Button("One more", () => PopupManager.Show(all[depth + 1]), y: -190));
        panel.Add(new Thing("Close", Box.TopRight(76, 80, -30, -30), new Image("button_red_round"), new Button(() => PopupManager.Close())));
        return new(name, new Canvas(), new DemoPopup(), new DefaultAnimation(panel, curtain) { InCurtainAlpha = 0.5f })
        {
            new Thing("Curtain", Box.Fill(), curtain),
            panel,
        };
    }

    public override void OnEscape() => PopupManager.Close();
}
