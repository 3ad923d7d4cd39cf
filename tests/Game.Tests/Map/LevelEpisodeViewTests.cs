using Tarnwick;
using VelModule.Core;
using VelModule.Lynxwood;

namespace Custom.Tests.Map;

public sealed class LevelEpisodeViewTests
{
    [TestCase(1)]
    [TestCase(20)]
    [TestCase(21)]
    [TestCase(57)]
    [TestCase(320)]
    public void Map_opens_at_the_next_level(int next)
    {
        using var map = new OpenMap(next - 1);
        var button = map.View.GetLevelButton(next)!;
        Assert.That(button.Level, Is.EqualTo(next));
        Assert.That(button.Thing.WorldPosition.Y, Is.InRange(-5, 5), "it must be visible above the bar");
        Assert.That(map.View.DirectionToNextLevel, Is.Zero);
    }

    [Test]
    public void Mascot_reaches_the_next_level_while_the_window_changes_its_height()
    {
        using var map = new OpenMap(won: 21, new(21, GoToNextLevel: false, PlayAnimation: true));
        map.Step(70); // the mascot is in the air
        map.World.Screen = new(7.2f, 20);
        Assert.That(map.Until(() => !Barriers.Current.AnyClosed));
        var mascot = map.View.Thing.FindBelow<LevelCharacter>()!.Thing;
        Assert.That(mascot.WorldPosition.Y, Is.EqualTo(map.View.GetLevelButton(22)!.Thing.WorldPosition.Y).Within(0.1f));
    }

    [Test]
    public void Map_has_the_same_seasonal_look_as_the_splash_screen()
    {
        foreach (var season in Season.All)
        {
            using var map = new OpenMap(won: 20);
            EventDays.Open(season);
            var first = SeasonOf(new SplashPicture().Thing, "mascot_wave");
            Assert.That(SeasonOf(new LevelCharacter().Thing, "mascot_map"), Is.EqualTo(first), season.Id);
            Assert.That(SeasonOf(new EpisodeBorder().Thing, "ribbon_episode"), Is.EqualTo(first), season.Id);
        }

        static string SeasonOf(Thing thing, string picture) =>
            thing.FindAllBelow<Image>().Select(image => image.Picture?.Name ?? "")
                .Single(name => name.StartsWith(picture, StringComparison.Ordinal))[picture.Length..];
    }

    [Test]
    public void Level_buttons_exist_only_near_the_visible_area()
    {
        using var map = new OpenMap(won: 20);
        var levels = ThemeInfo.Current.MaxLevel;
        var parts = Count(map.World.Scenes.Active.Root);
        Assert.That(map.View.GetLevelButton(levels), Is.Null);
        map.Scroll.JumpTo(map.Scroll.End);
        map.Step(2);
        Assert.That(map.View.GetLevelButton(levels)?.Level, Is.EqualTo(levels));
        Assert.That(Enumerable.Range(1, levels), Has.All.Matches<int>(level => map.View.GetLevelButton(level) is not { } button || button.Level == level));
        Assert.That(map.View.DirectionToNextLevel, Is.EqualTo(-1));
        Assert.That(Count(map.World.Scenes.Active.Root), Is.EqualTo(parts));

        map.View.MoveContentToLevel(21);
        map.Step(120);
        Assert.That((map.View.GetLevelButton(21)?.Level, map.View.DirectionToNextLevel), Is.EqualTo((21, 0)));
    }

    [TestCase(0)]
    [TestCase(9)] // the pointer is beside the road, in a wide window
    public void Map_follows_the_pointer(float x)
    {
        using var map = new OpenMap(won: 56);
        map.World.Screen = new(22, 12.8f);
        map.Step(10);
        var offset = map.Scroll.Offset;
        map.World.Input.ReportDown(new(x, 3));
        for (var y = 3f; y > 0; y -= 0.5f)
        {
            map.World.Input.ReportMove(new(x, y));
            map.Step();
        }
        Assert.That(map.Scroll.Offset - offset, Is.InRange(200, 300));
    }

    [Test]
    public void Lands_and_clouds_reach_the_edges_of_the_widest_screens()
    {
        using var map = new OpenMap(won: 40);
        var edge = map.World.Screen.Y * 32 / 9 / 2 - 0.01f;
        var atEdge = map.View.Thing.FindAllBelow<Image>().Where(image => image.Thing.Box!.Covers(new(edge, image.Thing.WorldPosition.Y)));
        Assert.That(atEdge.Select(image => image.Picture?.Name), Has.Some.EqualTo("land_border_right").And.Some.StartsWith("map_side"));
    }

    [TestCase(24, true)]
    [TestCase(25, true)]
    [TestCase(26, false)]
    [TestCase(26, true, 1 << 27, Description = "testers can open all levels")]
    public void Only_levels_up_to_the_next_one_can_be_opened(int level, bool opens, int userLevel = 1 << 10)
    {
        using var map = new OpenMap(won: 24);
        Profile.SetUserLv(userLevel);
        map.Click(level);
        Assert.That(map.Until(() => PopupManager.CurrentPopup is ReadyPopup, frameLimit: 60), Is.EqualTo(opens));
    }

    private static int Count(Thing thing) => 1 + thing.Children.Sum(Count);
}
