using VelModule.Core;

namespace Custom.Tests.Social;

public sealed class SocialPopupTests
{
    [Test]
    public void Who_comes_to_the_rankings_is_asked_whether_he_may_be_seen()
    {
        using var game = new GameScreen();
        SocialPopup.ShowLeaderboardUI();
        var answer = SocialPopup.AskToShow();
        game.Step(120);
        game.Press("Join");
        game.Step(60);
        Assert.That((answer.Result, GameScreen.Popup), Is.EqualTo(((bool?)true, nameof(SocialPopup))));
    }

    [Test]
    public void The_map_and_the_settings_lead_to_the_others()
    {
        using var map = new OpenMap(won: 24);
        map.Until(() => !Barriers.Current.AnyClosed);
        foreach (var (level, stars) in new[] { (1, 3), (2, 3), (3, 1) }) StarCount.Set(level, stars);
        map.Press("Ranks");
        map.Step(60);
        foreach (var (tab, words) in new[] { ("Stars", "1 more star for place 11"), ("Levels", "6 more levels for place 8"), ("Titles", "7/20") })
        {
            map.Click(tab);
            map.Step(60);
            Assert.That(map.World.Scenes.Lasting.Root.FindAllBelow<Label>().Select(label => label.Text), Has.One.EqualTo(words));
        }
        map.PressEscape();
        map.Step(60);
        Assert.That(GameScreen.Popup, Is.Null);

        SettingPopup.Kind.Show().Forget();
        map.Step(60);
        map.Click("Titles");
        map.Step(60);
        Assert.That(map.World.Scenes.Lasting.Root.FindAllBelow<Label>().Select(label => label.Text), Has.One.EqualTo("7/20"));
    }
}
