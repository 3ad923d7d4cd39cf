using VelModule.Core;
using VelModule.Lynxwood;

namespace Custom.Tests.Popups;

public sealed class AlertsTests
{
    [TestCase(null, "back key", true)]
    [TestCase("No", "back key", false)]
    [TestCase(null, "end of the scene", false)]
    public void Closing_an_alert_with_one_button_counts_as_its_answer(string? noText, string closedBy, bool isYes)
    {
        using var game = new GameStage();
        game.World.Templates.Add(nameof(NoticePopup), () => NoticePopup.Kind.Make().Thing);
        var answer = new Alerts().Ask("Hello", "News", "Yes", noText);
        Assert.That(game.Until(() => PopupManager.CurrentPopup is NoticePopup && !PopupManager.IsChanging && !ScreenMultiLock.IsLock));
        if (closedBy == "back key") game.PressEscape();
        else PopupManager.Clear();
        Assert.That(game.Until(() => answer.IsCompleted));
        Assert.That(answer.Result, Is.EqualTo(isYes));
    }

    [Test]
    public void Buttons_below_a_long_text_stay_in_the_window()
    {
        using var game = new GameStage();
        game.World.Templates.Add(nameof(NoticePopup), () => NoticePopup.Kind.Make().Thing);
        new Alerts().Ask("News", string.Concat(Enumerable.Repeat("The oven is warm. ", 80)), "OK", null).Forget();
        Assert.That(game.Until(() => PopupManager.CurrentPopup is NoticePopup && !PopupManager.IsChanging && !ScreenMultiLock.IsLock));
        var buttons = game.World.Scenes.Persistent.Root.FindAllBelow<CustomButton>().Select(button => button.Thing.WorldPosition.Y).ToArray();
        Assert.That(buttons, Has.Length.EqualTo(2).And.All.InRange(-6.4f, 6.4f));
    }
}
