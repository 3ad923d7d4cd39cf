using VovUzorudid.Store;

namespace Coppermere.Player.Tests;

/// <summary>Whoever kills the game at a gift has it afterwards, and can't get it again.</summary>
public sealed class GiftStorageTests : NewPlayer
{
    private static readonly Dictionary<string, (Action Take, Func<bool> IsTaken)> Gifts = new()
    {
        ["daily"] = (() => DailyRewardManager.ReceiveTodayReward(), () => DailyRewardManager.DidReceivedCurrentReward),
        ["film"] = (() => RewardVideo.Receive(0), () => RewardVideo.TodayWatchCount == 1),
        ["chest"] = (() => EpisodeClearManager.GiveNextEpisodeClearReward(EpisodeClearManager.GetNextEpisodeClearReward()),
            () => !EpisodeClearManager.IsRewardAvailable(7)),
        ["present"] = (() => Gift.Free.Receive(), () => !Gift.Free.IsDue()),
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
    public void A_gift_is_stored_together_with_its_mark(string name)
    {
        var (take, isTaken) = Gifts[name];
        Assert.That(isTaken(), Is.False);
        take();
        Preferences.Current = new(_folder); // what was still to be written is lost
        Restart();
        Assert.That((isTaken(), Wallet.GetItemCount("coin") > 0), Is.EqualTo((true, true)));
    }

    private static IEnumerable<string> Names => Gifts.Keys;
}
