using VelModule.Core;

namespace Custom.Tests.Social;

public sealed class SocialPopupTests
{
    [Test]
    public void The_map_leads_to_the_rankings_and_back()
    {
        using var map = new OpenMap(won: 24);
        map.Until(() => !Barriers.Current.AnyClosed);
        StarCount.Set(1, 3);
        map.Press("Ranks");
        map.Step(60);
        foreach (var (tab, words) in new[] { ("Stars", "5 more stars for place 11"), ("Levels", "6 more levels for place 8"), ("Titles", "3/20") })
        {
            map.Click(tab);
            map.Step(60);
            Assert.That(map.World.Scenes.Lasting.Root.FindAllBelow<Label>().Select(label => label.Text), Has.One.EqualTo(words));
        }
        map.PressEscape();
        map.Step(60);
        Assert.That(GameScreen.Popup, Is.Null);
    }
}
