using Coppermere.Stage;
using Custom;
using VelModule.Lynxwood;

namespace Coppermere.Gallery.Screens;

/// <summary>Stacked popups, queued popups, and the answers that the player gives in them. Escape closes the top popup.</summary>
internal static class PopupsDemo
{
    public static void Show(World world)
    {
        string[] names = ["First", "Second", "Third", "Fourth"];
        foreach (var name in names) world.Templates.Add(name, () => DemoPopup.Build(name, names));
        var answer = new Label("No answer yet", 40, GameText.OnBlue);
        world.Scenes.Active.Root.Add(new Thing("Screen", new Canvas())
        {
            new Thing("Background", Box.Fill(), new Image("bg_village")),
            new Thing("Answer", new Box(680, 60, 0, 560), answer),
            new TextButton(ButtonStyle.Green, "Open one", new(340, 100, 0, -380), () => PopupManager.Show("First", ShowAnswer)),
            new TextButton(ButtonStyle.Blue, "Queue three", new(340, 100, 0, -500), QueueThree),
        });
        PopupManager.Show("First", ShowAnswer);

        void ShowAnswer(object? result) => answer.Text = $"The answer: {result ?? "none"}";

        void QueueThree()
        {
            foreach (var name in names[1..]) PopupManager.Queue(name, null, ShowAnswer);
        }
    }
}
