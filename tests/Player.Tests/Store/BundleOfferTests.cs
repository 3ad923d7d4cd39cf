using VovUzorudid.Store;

namespace Coppermere.Player.Tests;

public sealed class BundleOfferTests : NewPlayer
{
    private const string Beginner = "beginnersbundle";

    [TestCase(8, null, null)]
    [TestCase(9, null, Beginner)]
    [TestCase(14, null, Beginner)]
    [TestCase(15, Beginner, Beginner)]
    public void Beginners_bundle_is_offered_after_the_first_levels(int level, string? onMap, string? onWin)
    {
        GoTo(DayOfWeek.Wednesday);
        PlayerInfo.Clear(level);
        Assert.That((BundleOffers.GetBundleIdCanShowOnEnterLevelPage(), BundleOffers.GetBundleIdCanShowOnClear()), Is.EqualTo((onMap, onWin)));
    }

    [Test]
    public void Same_offer_is_made_once_a_day_and_not_right_after_midnight()
    {
        GoTo(DayOfWeek.Wednesday);
        Pass(minutes: (DateTimeWrapper.Tomorrow - DateTimeWrapper.Now).TotalMinutes - 5);
        PlayerInfo.Clear(15);
        BundleOffers.SetDidShowNow(Beginner);
        Assert.That(BundleOffers.GetBundleIdCanShowOnClear(), Is.Null);
        Pass(minutes: 10);
        Assert.That(BundleOffers.GetBundleIdCanShowOnClear(), Is.Null);
        Pass(minutes: 6);
        Assert.That(BundleOffers.GetBundleIdCanShowOnClear(), Is.EqualTo(Beginner));
    }

    [Test]
    public void Map_shows_no_offer_right_after_another_one()
    {
        GoTo(DayOfWeek.Wednesday);
        PlayerInfo.Clear(15);
        BundleOffers.SetDidShowNow(DontGiveUp.BundleId);
        Assert.That(BundleOffers.GetBundleIdCanShowOnEnterLevelPage(), Is.Null);
        Pass(minutes: 16);
        Assert.That(BundleOffers.GetBundleIdCanShowOnEnterLevelPage(), Is.EqualTo(Beginner));
    }

    [Test]
    public void Weekend_has_an_offer_of_its_own()
    {
        GoTo(DayOfWeek.Saturday);
        Assert.That(BundleOffers.GetBundleIdCanShowOnEnterLevelPage(), Is.EqualTo("weekendbundle"));
        BundleOffers.SetDidShowNow("weekendbundle");
        Assert.That(BundleOffers.GetBundleIdCanShowOnEnterLevelPage(), Is.Null);
    }

    [Test]
    public void Closed_offer_is_not_repeated_for_six_hours()
    {
        GoTo(DayOfWeek.Wednesday);
        PlayerInfo.Clear(8);
        Assert.That(BundleOffers.CanShowForce(Beginner), Is.False); // only offers with a running time limit are shown again
        BundleOffers.SetTimer(Beginner, DateTimeWrapper.Now.AddDays(1));
        Assert.That(BundleOffers.CanShowForce(Beginner));
        BundleOffers.SetClosedNow(Beginner);
        Pass(minutes: 359);
        Assert.That(BundleOffers.CanShowForce(Beginner), Is.False);
        Pass(minutes: 2);
        Assert.That(BundleOffers.CanShowForce(Beginner));
    }
}
