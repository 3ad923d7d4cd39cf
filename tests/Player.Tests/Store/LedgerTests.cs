using HeartSystem;
using VovUzorudid.Diagnostics;

namespace Coppermere.Player.Tests;

/// <summary>Tracks the player's items independently of the game, while random actions change them and the game is killed and restarted.</summary>
public sealed class LedgerTests : NewPlayer, IPaymentStore
{
    private const int Heart = 30; // minutes until a life is restored

    private static readonly string[] Items = [.. InventoryConfig.InventoryItems.Where(item => !item.Hidden).Select(item => item.Id).Where(id => id != "heart")];

    private readonly Random _random = new(14);
    private readonly Dictionary<string, PaidPurchase> _unconfirmed = [];
    private Action<PaidPurchase> _paid = _ => { };
    private Accounts _accounts = new([], default);
    private Accounts _onDisk = new([], default);
    private string _folder;
    private bool _isKilledNext;

    [SetUp]
    public void Open()
    {
        _folder = Directory.CreateTempSubdirectory().FullName;
        Debugger.SetCurrentLogLevel(LogLevel.Warning); // keeps the log short: each change of an item is logged below this level
    }

    [TearDown]
    public void Clean() => Debugger.EnableLocalLog = false;

    [Test]
    public void Item_counts_stay_correct_over_purchases_timers_kills_and_restarts()
    {
        _onDisk = new(InventoryConfig.InventoryItems.ToDictionary(item => item.Id, item => item.Count), Now);
        Kill();
        for (var i = 0; i < 100_000; i++)
        {
            var (item, count) = (Items[_random.Next(Items.Length)], _random.Next(100));
            switch (_random.Next(1000))
            {
                case < 400:
                    Wallet.Gain(item, count, "test");
                    _accounts.Counts[item] += count;
                    break;
                case < 800:
                    Wallet.Use(item, count, "test");
                    _accounts.Counts[item] = Math.Max(0, _accounts.Counts[item] - count);
                    break;
                case < 880:
                    Pass(minutes: count);
                    break;
                case < 960:
                    LoseLevel();
                    break;
                case < 965:
                    Store();
                    break;
                case < 970:
                    Buy(isKilled: count < 30);
                    break;
                case < 972:
                    Store();
                    Kill();
                    break;
                case < 974:
                    Kill();
                    break;
            }
            RestoreHearts();
            Assert.That((Wallet.GetItemCount(item), Wallet.GetItemCount("heart")), Is.EqualTo((_accounts.Counts[item], _accounts.Counts["heart"])));
        }
        Assert.That(Wallet.Inventory.ToDictionary(item => item.Id, item => item.Count), Is.EqualTo(_accounts.Counts));
    }

    private void LoseLevel()
    {
        if (!HeartManager.CanUseHeart(1)) return;
        HeartManager.UseHeart(1, "test");
        if (_accounts.Counts["heart"]-- == 5) _accounts = _accounts with { RestoresSince = Now };
    }

    private void RestoreHearts()
    {
        for (var second = 0; second < 5; second++) HeartManager.UpdateTimer();
        for (; _accounts.Counts["heart"] < 5 && Now >= _accounts.RestoresSince.AddMinutes(Heart); _accounts.Counts["heart"]++)
            _accounts = _accounts with { RestoresSince = _accounts.RestoresSince.AddMinutes(Heart) };
    }

    private void Store()
    {
        Preferences.Current.Save();
        Preferences.Current.Flush();
        _onDisk = _accounts.Copy();
    }

    // Kills the game. Everything that isn't on the disk is lost. Purchases are delivered again.
    private void Kill()
    {
        _accounts = _onDisk.Copy();
        Preferences.Current = new(_folder);
        Restart();
        Tallyman.Initialize(this);
    }

    private void Buy(bool isKilled)
    {
        var item = TallymanConfig.ShopItems[_random.Next(TallymanConfig.ShopItems.Count)];
        var purchase = new PaidPurchase($"{_random.NextInt64()}", item.Id);
        _unconfirmed.Add(purchase.TransactionId, purchase);
        foreach (var reward in item.Rewards) _accounts.Counts[reward.ItemId] += reward.Count;
        _isKilledNext = isKilled;
        _paid(purchase);
        _onDisk = _accounts.Copy();
        if (isKilled) Kill();
    }

    Task<Reason> IPaymentStore.Open(Action<PaidPurchase> paid)
    {
        _paid = paid;
        foreach (var purchase in _unconfirmed.Values.ToArray()) paid(purchase);
        return Task.FromResult(Reason.None);
    }

    void IPaymentStore.Confirm(string transactionId)
    {
        if (!_isKilledNext) _unconfirmed.Remove(transactionId);
        _isKilledNext = false;
    }

    StorePrice IPaymentStore.PriceOf(ShopItem item) => default;

    Task<Reason> IPaymentStore.Buy(ShopItem item) => throw new NotSupportedException();

    /// <param name="Counts">Number of each item.</param>
    /// <param name="RestoresSince">Time since which the next life is being restored.</param>
    private sealed record Accounts(Dictionary<string, int> Counts, DateTime RestoresSince)
    {
        public Accounts Copy() => this with { Counts = new(Counts) };
    }
}
