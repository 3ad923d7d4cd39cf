using HeartSystem;
using VovUzorudid.Store;

namespace Coppermere.Player;

/// <summary>Updates lives, events and offers when a level ends. If one of them fails, the others are still updated.</summary>
internal sealed class LevelBooking : ILevelListener
{
    void ILevelListener.OnLevelBegun(int level) => ForEachEvent(controller => controller.OnGameStart());

    void ILevelListener.OnLevelEnded(LevelResult result)
    {
        if (!result.IsWin)
        {
            Guarded.Call(result, PayHeart);
            ForEachEvent(controller => controller.CountLoss(result));
            return;
        }
        Guarded.Call(result, OfferBundle);
        ForEachEvent(controller =>
        {
            controller.CountWin(result);
            controller.CountStars(result, before: 0);
            controller.BookProgress();
        });

        // Opening the chest has to be last, because it also stores everything that the lines above have changed.
        Guarded.Call(result, result => result.Chest = EpisodeClearManager.TryToOpenChest(result.Level));
    }

    void ILevelListener.OnFinalScoreSet(LevelResult result, int before) => ForEachEvent(controller =>
    {
        controller.CountStars(result, before);
        controller.BookProgress();
    });

    // Takes a life, if there is one: unlimited lives may have ended since the level began, so that the player has none left.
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

    private static void ForEachEvent(Action<EventController> call)
    {
        foreach (var controller in EventController.ManagedEvents) Guarded.Call(controller, call);
    }
}
