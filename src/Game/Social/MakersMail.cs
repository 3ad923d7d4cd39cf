using Coppermere.Account;
using Tarnwick;
using VovUzorudid.Frostbell;

namespace Custom;

/// <summary>Shows messages and gifts from the game's makers on the map, never in the middle of a level.</summary>
public static class MakersMail
{
    private const int MaxRewards = 8; // number of rewards that fit in one chest

    /// <summary>The map is open without a popup. Messages wait for this, so that the rewards of one message are shown before the next message.</summary>
    private static bool IsFree => Navigation.IsOnMap && !PopupManager.IsChanging && PopupManager.CurrentPopup is null;

    /// <summary>Call this once, before the services start.</summary>
    public static void Open()
    {
        ControlCenter.OnMessageArrived = message => OnMap(() => ControlCenter.ShowAlert(message)).Forget();
        ServerGrant.Booked += rewards => ShowRewards(rewards).Forget();
        Present.Shown = async present =>
        {
            await UntilFree();
            return await PresentPopup.Kind.Show(present);
        };
        ControlCenter.Initialize();
    }

    /// <summary>Offers gifts as soon as the map is free. Calls during an offer have no effect, so several logins offer each gift only once.</summary>
    public static Task OfferGifts()
    {
        var state = GameLoop.Current.GetSingleton<State>();
        if (state.Offer.IsCompleted) state.Offer = OnMap(ShowGifts);
        return state.Offer;
    }

    /// <summary>Adds up rewards of the same kind, and skips those without a picture.</summary>
    internal static IEnumerable<RewardInfo> Sum(IEnumerable<RewardInfo> rewards) => rewards
        .Where(reward => ItemPictures.Has(reward.ItemId))
        .GroupBy(
            reward => reward with { Count = 0 },
            (kind, same) => kind with { Count = (int)Math.Min(int.MaxValue, same.Sum(reward => (long)reward.Count)) });

    private static async Task ShowGifts()
    {
        if (await FrostbellHelper.ShowDefaultReceiveItemsPopup() == DefaultReceiveItemsResult.ReceiveItemFail) await OnMap(Notices.NoConnection.Show);
    }

    private static async Task OnMap(Func<Task> show)
    {
        await UntilFree();
        await show();
    }

    private static Task UntilFree() => IsFree ? Task.CompletedTask : World.Current.Waits.Until(() => IsFree);

    // Waits for the map, because the next level may have opened before the server has sent the gift.
    private static async Task ShowRewards(IReadOnlyList<RewardInfo> rewards)
    {
        using var hidden = RewardsOnTheWay.Current.HoldBack(rewards);
        await UntilFree();
        foreach (var chest in Sum(rewards).Chunk(MaxRewards)) RewardPopup.Kind.Queue(new(chest, "Your reward!")).Forget();
    }

    private sealed class State
    {
        public Task Offer { get; set; } = Task.CompletedTask;
    }
}
