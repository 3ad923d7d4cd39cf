using VovUzorudid.Store;

namespace Coppermere.Player.Tests;

/// <summary>Checks that players neither lose a gift nor get it twice if the game is killed right after they take it.</summary>
public sealed class GiftStorageTests : NewPlayer
{
    private static readonly Dictionary<string, (Action Take, Func<bool> IsTaken)> Gifts = new()
    {
        ["daily"] = (() => DailyRewardManager.ReceiveTodayReward(), () => DailyRewardManager.DidReceivedCurrentReward),
        ["video"] = (() => RewardVideo.Receive(0), () => RewardVideo.TodayWatchCount == 1),
        ["chest"] = (() => EpisodeClearManager.GiveNextEpisodeClearReward(EpisodeClearManager.GetNextEpisodeClearReward()),
            () => !EpisodeClearManager.IsRewardAvailable(7)),
        ["free gift"] = (() => Gift.Free.Receive(), () => !Gift.Free.IsDue()),
    };

    private string _folder;

    [SetUp]
    public void UseDisk()
    {
        _folder = Directory.CreateTempSubdirectory().FullName;
        Preferences.Current = new(_folder);
        Restart();
        PlayerInfo.Clear(7);
    }

    [TestCaseSource(nameof(Names))]
    public void Gift_is_stored_together_with_the_mark_that_it_was_taken(string name)
    {
        var (take, isTaken) = Gifts[name];
        Assert.That(isTaken(), Is.False);
        take();
        Preferences.Current = new(_folder); // changes that aren't on the disk are lost
        Restart();
        Assert.That((isTaken(), Wallet.GetItemCount("coin") > 0), Is.EqualTo((true, true)));
    }

    private static IEnumerable<string> Names => Gifts.Keys;
}
