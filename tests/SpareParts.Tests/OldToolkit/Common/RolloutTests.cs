using System.Globalization;
using Tarnwick;
using TWCommon;

namespace Coppermere.OldToolkit.Tests.Common;

public sealed class RolloutTests : StageFixture
{
    private readonly CultureInfo _culture = CultureInfo.CurrentCulture;

    [SetUp]
    public void Forget() => Preferences.Current = new();

    [TearDown]
    public void GoBack() => (CultureInfo.CurrentCulture, Preferences.Current) = (_culture, new());

    [Test]
    public void Seeds_lead_to_the_same_numbers_as_ever()
    {
        var random = new MSRandom(0);
        Assert.That((random.Next(), random.Next(), random.Next(3, 3)), Is.EqualTo((38, 7719, 3)));
        TWTool.Seed = 0;
        Assert.That((TWTool.Rand(5, 5), TWTool.Rand(0, 100), TWTool.Rand(10, 20)), Is.EqualTo((5, 38, 19)));
    }

    [Test]
    public void Each_number_is_offered_once_until_one_is_taken()
    {
        var offered = new List<int>();
        TWTool.ExecuteForEachRandomIndex(2, 4, index => Offer(index, goesOn: true));
        Assert.That(offered, Is.EquivalentTo(new[] { 2, 3, 4 }));
        TWTool.ExecuteForEachRandomIndex(2, 4, index => Offer(index, goesOn: false));
        Assert.That(offered, Has.Count.EqualTo(4));

        bool Offer(int index, bool goesOn)
        {
            offered.Add(index);
            return goesOn;
        }
    }

    /// <summary>The letters A and B add up to 131, and so to 3 of 8 days.</summary>
    [TestCase(0, "2024-03-01 10:00:00", 3)]
    [TestCase(9, "2024-03-01 10:00:00", 3)]
    [TestCase(0, "2024-03-10 00:30:00", 0)]
    [TestCase(9, "2024-03-09 23:30:00", 0)] // this morning, which is still yesterday at Greenwich
    [TestCase(-8, "2024-03-10 16:00:00", 0)]
    public void Who_has_the_game_longer_waits_for_its_news(int hoursEast, string installed, int days)
    {
        var time = new FixedTime(hoursEast) { Now = new(2024, 3, 10, 8, 45, 0) };
        (World.The<PlayerTime>().Provider, TWTool.DeviceId) = (time, () => "AB");
        Preferences.Current.SetString("installed", installed);
        for (var day = 0; day < 6; day++)
        {
            CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo(day % 2 == 0 ? "de-DE" : "en-US"); // the player tries languages
            Assert.That(IncrementalUpdate.IsActive("news", 8), Is.EqualTo(day >= days), $"after {day} days");
            time.Now = time.Now.AddDays(1);
        }
    }
}
