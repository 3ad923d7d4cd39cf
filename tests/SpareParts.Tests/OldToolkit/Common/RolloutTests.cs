using System.Globalization;
using Tarnwick;
using TWCommon;

namespace Coppermere.OldToolkit.Tests.Common;

public sealed class RolloutTests : StageFixture
{
    private readonly CultureInfo _culture = CultureInfo.CurrentCulture;

    [SetUp]
    public void ClearPreferences() => Preferences.Current = new();

    [TearDown]
    public void Restore() => (CultureInfo.CurrentCulture, Preferences.Current) = (_culture, new());

    [Test]
    public void Seeds_always_give_the_same_numbers()
    {
        var random = new MSRandom(0);
        Assert.That((random.Next(), random.Next(), random.Next(3, 3)), Is.EqualTo((38, 7719, 3)));
        TWTool.Seed = 0;
        Assert.That((TWTool.Rand(5, 5), TWTool.Rand(0, 100), TWTool.Rand(10, 20)), Is.EqualTo((5, 38, 19)));
    }

    [Test]
    public void Random_indices_are_offered_once_until_the_action_returns_false()
    {
        var offered = new List<int>();
        TWTool.ExecuteForEachRandomIndex(2, 4, index => Offer(index, continues: true));
        Assert.That(offered, Is.EquivalentTo(new[] { 2, 3, 4 }));
        TWTool.ExecuteForEachRandomIndex(2, 4, index => Offer(index, continues: false));
        Assert.That(offered, Has.Count.EqualTo(4));

        bool Offer(int index, bool continues)
        {
            offered.Add(index);
            return continues;
        }
    }

    /// <summary>The device ID "AB" means day 3 of 8: the codes of its letters add up to 131, which leaves 3 when divided by 8.</summary>
    [TestCase(0, "2024-03-01 10:00:00", 3)]
    [TestCase(9, "2024-03-01 10:00:00", 3)]
    [TestCase(0, "2024-03-10 00:30:00", 0)]
    [TestCase(9, "2024-03-09 23:30:00", 0)] // already March 10 for the player, but still March 9 in UTC
    [TestCase(-8, "2024-03-10 16:00:00", 0)]
    public void Existing_players_get_new_features_later(int hoursEast, string installed, int days)
    {
        var time = new FixedTime(hoursEast) { Now = new(2024, 3, 10, 8, 45, 0) };
        (World.GetSingleton<PlayerTime>().Provider, TWTool.DeviceId) = (time, () => "AB");
        Preferences.Current.SetString("installed", installed);
        for (var day = 0; day < 6; day++)
        {
            CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo(day % 2 == 0 ? "de-DE" : "en-US"); // the player changes the language
            Assert.That(IncrementalUpdate.IsActive("news", 8), Is.EqualTo(day >= days), $"after {day} days");
            time.Now = time.Now.AddDays(1);
        }
    }
}
