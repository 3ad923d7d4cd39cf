using Coppermere.Content;

namespace Custom.Tests.Map;

public sealed class ThemeInfoTests
{
    [Test]
    public void Every_level_has_its_place_on_the_map()
    {
        using var map = new OpenMap(won: 0);
        var last = ThemeInfo.Current.MaxLevel;
        Assert.That((LevelFiles.Read(last) is null, LevelFiles.Read(last + 1) is null), Is.EqualTo((false, true)));
        Assert.That(ThemeInfo.Current.DrawInfos.Select(episode => episode.DisplayName.Any(char.IsControl)), Is.All.False);
    }

    [TestCase(1, 0)]
    [TestCase(15, 0)]
    [TestCase(16, 1)]
    [TestCase(35, 1)]
    [TestCase(36, null)]
    public void Levels_are_numbered_in_the_order_of_the_episodes(int level, int? episode)
    {
        var theme = new ThemeInfo([new("", EPISODE_TYPE.BEGIN, 15), new("", EPISODE_TYPE.SEA, 20)]);
        Assert.That(theme.GetDrawInfoFromLevelIndex(level)?.ZeroBasedIndex, Is.EqualTo(episode));
        Assert.That((theme.MaxLevel, theme.GetLevelDrawInfo(level)?.LevelOneBasedIndex), Is.EqualTo((35, episode is null ? default(int?) : level)));
    }

    [Test]
    public void Unknown_land_looks_like_the_village() =>
        Assert.That(Land.Of((EPISODE_TYPE)99), Is.SameAs(Land.Of(EPISODE_TYPE.VILLAGE)));

    [Test]
    public void Every_look_of_a_land_has_all_pictures()
    {
        using var map = new OpenMap(won: 0);
        var pictures = World.Current.Pictures;
        foreach (var episode in ThemeInfo.Current.DrawInfos.Where(episode => episode.Look is not null))
        {
            var land = Land.Of(episode);
            string[] names =
            [
                land.Map, land.Landmark, land.Landscape, land.Landscape + "_wide",
                Land.SideOf(land.Name, "left"), Land.SideOf(land.Name, "right"),
            ];
            foreach (var name in names)
            {
                Assert.That(name, Does.Contain("_" + episode.Look));
                Assert.That(pictures.Find(name)?.Size, Is.EqualTo(pictures[name.Replace("_" + episode.Look, "")].Size), name);
            }
        }
        Assert.That(Land.Of(new ThemeDrawInfo("", EPISODE_TYPE.HILL, 20) { Look = "of newer levels" }), Is.SameAs(Land.Of(EPISODE_TYPE.HILL)));
    }

    [TestCase("[]")]
    [TestCase("[{\"LevelCount\": 300}]")]
    [TestCase("[{ \"LevelCount\": 20, \"LevelDrawInfos\": null }]")]
    [TestCase("[{")]
    public void Map_has_all_existing_levels_if_the_list_is_damaged(string list)
    {
        var files = Enumerable.Range(1, 60).ToDictionary(LevelFiles.PathOf, _ => new byte[1]);
        files.Add(LevelFiles.Folder + "ThemeInfo", System.Text.Encoding.UTF8.GetBytes(list));
        var before = Resources.Current;
        using var log = new ErrorLog();
        Resources.Current = Resources.InMemory(files);
        Assert.That((ThemeInfo.Current.MaxLevel, log.Errors.Count), Is.EqualTo((60, 1)));
        Resources.Current = before;
    }
}
