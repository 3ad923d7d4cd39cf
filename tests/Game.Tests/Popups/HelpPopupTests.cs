using Tarnwick;
using VelModule.Lynxwood;

namespace Custom.Tests.Popups;

public sealed class HelpPopupTests
{
    [Test]
    public void Escape_returns_from_an_answer_to_the_questions_and_then_closes()
    {
        using var game = new GameScreen();
        HelpPopup.Kind.Show(Question.All).Forget();
        game.Until(() => GameScreen.Popup is not null && !PopupManager.IsChanging);
        game.Click(Question.All[1].Title);
        Assert.That(IsSeen(game, Question.All[1].Answer));
        game.PressEscape();
        Assert.That((IsSeen(game, Question.All[1].Answer), IsSeen(game, Question.All[0].Title)), Is.EqualTo((false, true)));
        game.PressEscape();
        Assert.That(game.Until(() => GameScreen.Popup is null));
    }

    [Test]
    public void Focus_returns_from_an_answer_to_its_question()
    {
        using var game = new GameScreen();
        HelpPopup.Kind.Show(Question.All).Forget();
        game.Until(() => GameScreen.Popup is not null && !PopupManager.IsChanging);
        foreach (var key in (Key[])[Key.Tab, Key.Down, Key.Enter, Key.Enter]) game.Press(key);
        var framed = PopupManager.CurrentPopup!.Thing.FindAllBelow<Button>().Single(button => button.Thing.Child("Focus") is not null);
        Assert.That(framed.Thing.Name, Is.EqualTo(Question.All[1].Title));
    }

    [Test]
    public void Resuming_the_game_is_reported_after_the_help_was_opened()
    {
        using var game = new GameScreen();
        var resumes = 0;
        PlatformContext.Instance.Initialize();
        Platform.OnEnterFromApplicationPause += () => resumes++;
        Help.OnShowHelp = () => HelpPopup.Kind.Show(Question.All).Forget();
        Help.ShowHelp();
        game.Until(() => GameScreen.Popup == nameof(HelpPopup));
        game.World.App.Pause();
        game.World.App.Resume();
        Assert.That(resumes, Is.EqualTo(1));
    }

    private static bool IsSeen(GameScreen game, string text) =>
        game.World.Scenes.Persistent.Root.FindAllBelow<Label>().Any(label => label.Text == text && label.Thing.IsLive);
}
