using Coppermere.Account;
using Tarnwick;
using VovUzorudid.Frostbell;

namespace Custom;

/// <summary>What the makers send a player reaches him on the map, and not in the middle of a level.</summary>
public static class MakersMail
{
    private const int MostRewards = 8; // in one chest

    /// <summary>The player has nothing before him but the map. So he sees what a message has brought before the next one comes.</summary>
    private static bool IsFree => Ways.IsOnMap && !PopupManager.IsChanging && PopupManager.CurrentPopup is null;

    /// <summary>Call it once, before the services start.</summary>
    public static void Open()
    {
        ControlCenter.OnMessageArrived = message => OnMap(() => ControlCenter.ShowAlert(message)).Forget();
        ServerGrant.Booked += ShowRewards;
        Present.Shown = async present =>
        {
            if (!IsFree) await World.Current.Waits.Until(() => IsFree);
            return await PresentPopup.Kind.Show(present);
        };
        ControlCenter.Initialize();
    }

    /// <summary>Once it is clear with which game the player goes on. Several logins may come before he is on the map: he sees each gift once.</summary>
    public static Task OfferGifts()
    {
        var here = GameLoop.Current.The<State>();
        if (here.Offer.IsCompleted) here.Offer = OnMap(ShowGifts);
        return here.Offer;
    }

    /// <summary>What has a picture, each thing once.</summary>
    internal static IEnumerable<RewardInfo> Sum(IEnumerable<RewardInfo> rewards) => rewards
        .Where(reward => ItemPictures.Has(reward.ItemId))
        .GroupBy(reward => reward with { Count = 0 }, (kind, same) => kind with { Count = (int)Math.Min(int.MaxValue, same.Sum(one => (long)one.Count)) });

    private static async Task ShowGifts()
    {
        if (await FrostbellHelper.ShowDefaultReceiveItemsPopup() == DefaultReceiveItemsResult.ReceiveItemFail) await Notices.NoConnection.Show();
    }

    private static async Task OnMap(Func<Task> show)
    {
        await World.Current.Waits.Until(() => IsFree);
        await show();
    }

    private static void ShowRewards(IReadOnlyList<RewardInfo> rewards)
    {
        foreach (var chest in Sum(rewards).Chunk(MostRewards)) RewardPopup.Kind.Queue(new(chest, "Your reward!")).Forget();
    }

    private sealed class State
    {
        public Task Offer { get; set; } = Task.CompletedTask;
    }
}
