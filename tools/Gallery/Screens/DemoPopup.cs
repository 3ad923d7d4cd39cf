using Coppermere.Stage;
using Custom;
using VelModule.Lynxwood;

namespace Coppermere.Gallery.Screens;

/// <summary>A popup with a question. It can open the next popup on top of itself.</summary>
internal sealed class DemoPopup : PopupHandler
{
    public static Thing Build(string name, string[] all)
    {
        var depth = Array.IndexOf(all, name);
        var curtain = new Image(World.Current.Pictures.Plain);
        var panel = new Thing("Panel", new Box(560, 620, 0, 60 - 70 * depth), new Image("panel"))
        {
            new TitleHolder(new(560, 202, 0, 290), 52, name),
            new Thing("Question", new Box(460, 90, 0, 170), new Label("Shall we bake a cake?", 40, GameText.OnCream)),
            new TextButton(ButtonStyle.Green, "Yes", new(340, 100, 0, 50), () => PopupManager.Close("yes")),
            new TextButton(ButtonStyle.Blue, "No", new(340, 100, 0, -70), () => PopupManager.Close("no")),
        };
        if (depth + 1 < all.Length) panel.Add(new TextButton(ButtonStyle.Green, "One more", new(340, 100, 0, -190), () => PopupManager.Show(all[depth + 1])));
        panel.Add(new Thing("Close", Box.TopRight(76, 80, -30, -30), new Image("button_red_round"), new Button(() => PopupManager.Close())));
        return new(name, new Canvas(), new DemoPopup(), new DefaultAnimation(panel, curtain) { InCurtainAlpha = 0.5f })
        {
            new Thing("Curtain", Box.Fill(), curtain),
            panel,
        };
    }

    public override void OnEscape() => PopupManager.Close();
}
