using VelModule.Core;

namespace Custom.Tests.Map;

public sealed class LevelPageMenuTests
{
    [Test]
    public void One_button_leads_to_the_events_and_another_back()
    {
        using var map = new OpenMap(won: 24);
        map.Until(() => !Barriers.Current.AnyClosed);
        foreach (var (words, isMap) in new[] { ("Events", false), ("Map", true) })
        {
            map.Press(words);
            map.Step(60);
            Assert.That((Sees<LevelEpisodeView>(map), Sees<EventCardsHolder>(map)), Is.EqualTo((isMap, !isMap)));
        }
        Assert.That(map.Errors, Is.Empty);
    }

    private static bool Sees<T>(OpenMap map) where T : class => map.World.Scenes.Active.Root.FindBelow<T>() is not null;
}
