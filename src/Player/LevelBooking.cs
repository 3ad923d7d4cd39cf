using HeartSystem;
using VovUzorudid.Store;

namespace Coppermere.Player;

/// <summary>What the end of a level means for everything beside the road. One that fails holds up nothing else.</summary>
internal sealed class LevelBooking : ILevelListener
{
    void ILevelListener.OnLevelBegun(int level) => Tell(one => one.OnGameStart());

    void ILevelListener.OnLevelEnded(LevelResult result)
    {
        if (!result.IsWin)
        {
            Guarded.Call(result, PayHeart);
            Tell(one => one.CountLoss(result));
            return;
        }
        Guarded.Call(result, OfferBundle);
        Tell(one =>
        {
            one.CountWin(result);
            one.CountStars(result, before: 0);
            one.BookProgress();
        });

        // Last: with it all is stored, also what would still be missing.
        Guarded.Call(result, result => result.Chest = EpisodeClearManager.TryToOpenChest(result.Level));
    }

    void ILevelListener.OnLevelRated(LevelResult result, int before) => Tell(one =>
    {
        one.CountStars(result, before);
        one.BookProgress();
    });

    // The level may have begun with lives without end, which are over by now.
    private static void PayHeart(LevelResult result)
    {
        if (HeartManager.GetHeart() > 0) HeartManager.UseHeart(1, result.EndReason == GameEndReason.CANCEL ? "play_exit" : "play");
    }

    private static void OfferBundle(LevelResult result)
    {
        if (!result.IsFirstWin || !LevelClearBundle.Instance.CanActive(result.Level)) return;
        LevelClearBundle.Instance.Activate(result.Level);
        result.Offer = LevelClearBundle.BundleId;
    }

    private static void Tell(Action<EventController> call)
    {
        foreach (var one in EventController.ManagedEvents) Guarded.Call(one, call);
    }
}
