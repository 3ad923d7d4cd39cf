using VovUzorudid.Store;

namespace Coppermere.Player.Tests;

public sealed class PremiumPassTests : NewPlayer
{
    [SetUp]
    public void Open() => PlayerInfo.Clear(PremiumPassManager.Instance.Plan.UnlockLevel);

    [TestCase(0, 11, 3, 1, 2)]
    [TestCase(0, 11, 0, 0, 11)]
    [TestCase(19, 9, 3, 20, 0)]
    [TestCase(20, 0, 3, 20, 0, Description = "the end of the pass")]
    public void Twelve_stars_complete_a_level_of_the_pass(int level, int stars, int won, int newLevel, int left)
    {
        PremiumPassManager.Restore(stars, level, [], [], isPremium: false);
        PremiumPassManager.AddStars(won);
        Assert.That((PremiumPassManager.CurrentPassLevel, PremiumPassManager.GotStars), Is.EqualTo((newLevel, left)));
    }

    [Test]
    public void Only_new_stars_count()
    {
        LevelJournal.Current.SetFinalScore(LevelJournal.Current.Win(1, stars: 1), stars: 2);
        LevelJournal.Current.SetFinalScore(LevelJournal.Current.Win(1, stars: 2), stars: 3);
        Assert.That(PremiumPassManager.GotStars, Is.EqualTo(3));
    }

    [Test]
    public void Prizes_can_be_taken_once_if_they_are_reached_and_unlocked()
    {
        PremiumPassManager.Restore(0, level: 2, [0], [], isPremium: false);
        Assert.That((Coins(PremiumPassManager.Free, 0), Coins(PremiumPassManager.Free, 2), Coins(PremiumPassManager.Premium, 0)), Is.EqualTo((0, 0, 0)));
        Assert.That(PremiumPassManager.Instance.PendingCount, Is.EqualTo(1));
        PremiumPassManager.Unlock();
        Restart();
        Assert.That(PremiumPassManager.Instance.PendingCount, Is.EqualTo(3));
        Assert.That((Coins(PremiumPassManager.Premium, 0), Coins(PremiumPassManager.Premium, 0), Coins(PremiumPassManager.Free, 1)), Is.EqualTo((70, 0, 10)));
    }

    [TestCase(false)]
    [TestCase(true)]
    public void Taking_the_last_available_prize_starts_a_new_pass(bool isPremium)
    {
        int[] allButLast = [.. Enumerable.Range(0, 19)];
        PremiumPassManager.Restore(0, level: 20, allButLast, allButLast, isPremium);
        Assert.That((Coins(PremiumPassManager.Free, 19), PremiumPassManager.CurrentPassLevel), Is.EqualTo((70, isPremium ? 20 : 0)));
        Assert.That(Coins(PremiumPassManager.Premium, 19), Is.EqualTo(isPremium ? 210 : 0));
        Assert.That((PremiumPassManager.CurrentPassLevel, PremiumPassManager.IsPremium), Is.EqualTo((0, false)));
        Assert.That((PremiumPassManager.Free.Claimed.Count, PremiumPassManager.Premium.Claimed.Count), Is.EqualTo((0, 0)));
    }

    [Test]
    public void Change_is_reported_after_the_player_has_the_prize()
    {
        List<string> events = [];
        PremiumPassManager.Restore(0, level: 1, [], [], isPremium: false);
        PremiumPassManager.OnPassItemStatusChanged += key => events.Add($"{key} {Wallet.GetItemCount("coin")}");
        var before = Wallet.GetItemCount("coin");
        PremiumPassManager.Free.Claim(0);
        PremiumPassManager.Free.Claim(0);
        PremiumPassManager.Unlock();
        Assert.That(events, Is.EqualTo(new[] { $"PASS_RECEIVED_FREE_REWARD_KEY0 {before + 10}", $"PASS_PREMIUM_KEY {before + 10}" }));
    }

    [Test]
    public void Loading_a_game_replaces_the_taken_prizes()
    {
        PremiumPassManager.Restore(0, level: 5, [0, 1, 2], [0], isPremium: true);
        PremiumPassManager.Restore(5, level: 4, [3, 0], [], isPremium: false);
        Assert.That((PremiumPassManager.GotStars, PremiumPassManager.Instance.PendingCount), Is.EqualTo((5, 2)));
        Assert.That(PremiumPassManager.Free.Claimed, Is.EqualTo(new[] { 0, 3 }));
    }

    private static int Coins(PassTrack track, int index)
    {
        var before = Wallet.GetItemCount("coin");
        track.Claim(index);
        return Wallet.GetItemCount("coin") - before;
    }
}
