using VelModule.Core;
using VelModule.Lynxwood;

namespace Custom.Tests.Social;

public sealed class SocialPopupTests
{
    [Test]
    public void Rankings_ask_for_permission_to_show_the_player()
    {
        using var game = new GameScreen();
        SocialPopup.ShowLeaderboardUI();
        var answer = SocialPopup.AskToShow();
        game.Step(120);
        game.Press("Join");
        game.Step(60);
        Assert.That((answer.Result, GameScreen.Popup), Is.EqualTo(((bool?)true, nameof(SocialPopup))));
    }

    [TestCase(0, false, Description = "the player's own row is far below")]
    [TestCase(60, true)]
    public void Podium_is_fully_visible_or_hidden(int won, bool isSeenFirst)
    {
        using var game = new GameScreen();
        PlayerInfo.Clear(won);
        for (var level = 1; level <= won; level++) StarCount.Set(level, 2);
        SocialPopup.ShowLeaderboardUI();
        Assert.That(IsPodiumSeen(), Is.EqualTo(isSeenFirst));
        game.World.Input.ReportMove(Vector2.Zero);
        foreach (var notch in new[] { -1, 1, -1 })
        {
            game.World.Input.ReportWheel(notch);
            Assert.That(IsPodiumSeen(), Is.EqualTo(notch > 0));
        }

        bool IsPodiumSeen()
        {
            game.Step(180);
            var podium = PopupManager.CurrentPopup!.Thing.FindBelow<Podium>()!.Thing;
            var list = podium.Parent!.Parent!;
            var (top, bottom, edge) = (Height(podium, podium.Box!.Rect.Top), Height(podium, podium.Box.Rect.Y), Height(list, list.Box!.Rect.Top));
            Assert.That(top < edge + 0.2f || bottom > edge - 0.01f, $"from {bottom} to {top}, below a bar at {edge}");
            return top < edge + 0.2f;
        }

        static float Height(Thing thing, float y) => thing.PointToWorld(new(0, y)).Y;
    }

    [Test]
    public void Map_and_settings_open_the_rankings()
    {
        using var map = new OpenMap(won: 24);
        map.Until(() => !Barriers.Current.AnyClosed);
        foreach (var (level, stars) in new[] { (1, 3), (2, 3), (3, 1) }) StarCount.Set(level, stars);
        map.Press("Ranks");
        map.Step(60);
        foreach (var (tab, text) in new[] { ("Stars", "1 more star for place 11"), ("Levels", "6 more levels for place 8"), ("Titles", "7/20") })
        {
            map.Click(tab);
            map.Step(60);
            Assert.That(map.World.Scenes.Persistent.Root.FindAllBelow<Label>().Select(label => label.Text), Has.One.EqualTo(text));
        }
        map.PressEscape();
        map.Step(60);
        Assert.That(GameScreen.Popup, Is.Null);

        SettingPopup.Kind.Show().Forget();
        map.Step(60);
        map.Click("Titles");
        map.Step(60);
        Assert.That(map.World.Scenes.Persistent.Root.FindAllBelow<Label>().Select(label => label.Text), Has.One.EqualTo("7/20"));
    }
}
