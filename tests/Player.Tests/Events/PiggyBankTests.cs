using VovUzorudid.Store;

namespace Coppermere.Player.Tests;

public sealed class PiggyBankTests : NewPlayer, IPurchaseSheet
{
    [Test]
    public void Won_levels_fill_the_bank_up_to_its_limit()
    {
        Assert.That(PiggyBankManager.GainFromLevel(remainMove: 5), Is.Null, "the bank isn't unlocked yet");
        PlayerInfo.Clear(PiggyBankManager.Instance.Plan.UnlockLevel);
        Assert.That(LevelJournal.Current.Win(1, movesLeft: 5).PiggyBankGain, Is.Null, "the level was won before");
        Assert.That(PiggyBankManager.GainFromLevel(remainMove: 5), Is.EqualTo(new PiggyBankGain(0, 33, WasFull: false)));
        PiggyBankManager.AddCoin(166);
        Assert.That(PiggyBankManager.CanBuy, Is.False);
        PiggyBankManager.AddCoin(1);
        Assert.That((PiggyBankManager.CanBuy, PiggyBankManager.IsFull), Is.EqualTo((true, false)));

        PiggyBankManager.AddMax500Time(30);
        PiggyBankManager.AddCoin(1000);
        Assert.That((PiggyBankManager.GetCoins(), PiggyBankManager.IsFull), Is.EqualTo((500, true)));
        Pass(minutes: 31);
        PiggyBankManager.UpdateTimer();
        Assert.That((PiggyBankManager.GetCoins(), PiggyBankManager.GainFromLevel(0)!.WasFull), Is.EqualTo((420, true)));
    }

    [Test]
    public async Task Buying_the_bank_gives_the_coins_that_were_shown_at_the_click()
    {
        PiggyBankManager.AddMax500Time(30);
        PiggyBankManager.AddCoin(500);
        await Tallyman.Initialize(new LocalStore(this));
        await Tallyman.Purchase(PiggyBankManager.ShopItemId);
        Assert.That(Wallet.GetItemCount("coin"), Is.EqualTo(500));
    }

    Task<Reason> IPurchaseSheet.Ask(ShopItem item, string price)
    {
        Pass(minutes: 31); // the player takes some time to confirm
        PiggyBankManager.UpdateTimer();
        return Task.FromResult(Reason.None);
    }

    [Test]
    public void Reset_is_reported_after_the_bank_is_empty()
    {
        List<string> events = [];
        PiggyBankManager.OnCountChanged += coins => events.Add($"{coins}");
        PiggyBankManager.OnPiggyBankReset += () => events.Add($"reset at {PiggyBankManager.GetCoins()}, {PiggyBankManager.FullGainsToday}");
        PiggyBankManager.AddCoin(300);
        PiggyBankManager.FullGainsToday = 2;
        PiggyBankManager.ResetPiggyBank();
        Assert.That(events, Is.EqualTo(new[] { "300", "0", "reset at 0, 0" }));
        Assert.That(Wallet.GetItemCount("coin"), Is.Zero, "only opening the bank gives its coins");
    }

    [Test]
    public void News_is_shown_once_for_each_bank()
    {
        for (var bank = 0; bank < 2; bank++)
        {
            PiggyBankManager.AddCoin(300);
            Assert.That((PiggyBankManager.ShouldAnnounceOpening(), PiggyBankManager.ShouldAnnounceOpening(), PiggyBankManager.ShouldAnnounceFull()),
                Is.EqualTo((true, false, false)));
            PiggyBankManager.Open(PiggyBankManager.GetCoins());
        }
        Assert.That((Wallet.GetItemCount("coin"), PiggyBankManager.GetCoins()), Is.EqualTo((600, 0)));
    }
}
