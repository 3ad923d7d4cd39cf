using VovUzorudid.Store;

namespace Coppermere.Player.Tests;

public sealed class BundleOfferTests : NewPlayer
{
    private const string Beginner = "beginnersbundle";

    [TestCase(8, null, null)]
    [TestCase(9, null, Beginner)]
    [TestCase(14, null, Beginner)]
    [TestCase(15, Beginner, Beginner)]
    public void Beginners_get_their_offer_when_they_know_the_game(int level, string? onMap, string? onWin)
    {
        GoTo(DayOfWeek.Wednesday);
        PlayerInfo.Clear(level);
        Assert.That((BundleOffers.GetBundleIdCanShowOnEnterLevelPage(), BundleOffers.GetBundleIdCanShowOnClear()), Is.EqualTo((onMap, onWin)));
    }

    [Test]
    public void The_same_offer_comes_once_a_day_and_not_right_after_midnight()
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
    public void Who_has_just_seen_one_offer_comes_to_a_quiet_map()
    {
        GoTo(DayOfWeek.Wednesday);
        PlayerInfo.Clear(15);
        BundleOffers.SetDidShowNow(DontGiveUp.BundleId);
        Assert.That(BundleOffers.GetBundleIdCanShowOnEnterLevelPage(), Is.Null);
        Pass(minutes: 16);
        Assert.That(BundleOffers.GetBundleIdCanShowOnEnterLevelPage(), Is.EqualTo(Beginner));
    }

    [Test]
    public void The_weekend_has_an_offer_of_its_own()
    {
        GoTo(DayOfWeek.Saturday);
        Assert.That(BundleOffers.GetBundleIdCanShowOnEnterLevelPage(), Is.EqualTo("weekendbundle"));
        BundleOffers.SetDidShowNow("weekendbundle");
        Assert.That(BundleOffers.GetBundleIdCanShowOnEnterLevelPage(), Is.Null);
    }

    [Test]
    public void An_offer_that_ends_soon_leaves_who_has_closed_it_in_peace_for_six_hours()
    {
        GoTo(DayOfWeek.Wednesday);
        PlayerInfo.Clear(8);
        Assert.That(BundleOffers.CanShowForce(Beginner), Is.False); // it doesn't end
        BundleOffers.SetTimer(Beginner, DateTimeWrapper.Now.AddDays(1));
        Assert.That(BundleOffers.CanShowForce(Beginner));
        BundleOffers.SetDidLeaveNow(Beginner);
        Pass(minutes: 359);
        Assert.That(BundleOffers.CanShowForce(Beginner), Is.False);
        Pass(minutes: 2);
        Assert.That(BundleOffers.CanShowForce(Beginner));
    }
}
