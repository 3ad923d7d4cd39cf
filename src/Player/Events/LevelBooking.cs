using VovUzorudid.Store;

namespace Coppermere.Player;

/// <summary>What the end of a level means for everything beside the road. One that fails holds up nothing else.</summary>
internal sealed class LevelBooking : ILevelListener
{
    private static readonly Action<LevelResult>[] FirstWins =
    [
        _ => WinStreakManager.IncreaseWinStreak(),
        result => TreasureHuntNews.Current.Look(result.Level + 1),
        result => result.PiggyBankGain = PiggyBankManager.GainFromLevel(result.MovesLeft),
        result =>
        {
            if (!LevelClearBundle.Instance.CanActive(result.Level)) return;
            LevelClearBundle.Instance.Activate(result.Level);
            result.Offer = LevelClearBundle.BundleId;
        },
    ];

    private static readonly Action<LevelResult>[] AllWins =
    [
        result => PremiumPassManager.AddStars(result.NewStars),
        CollectEventController.BookWin,
        result => Rankings.ForEach(ranking => ranking.AddWin(result.Stars)),
        result => result.Chest = EpisodeClearManager.TryToOpenChest(result.Level), // last: with it all is stored, also what would still be missing
    ];

    void ILevelListener.OnLevelBegun(int level)
    {
        foreach (var one in EventController.ManagedEvents) Guarded.Call(one, one => one.OnGameStart());
    }

    void ILevelListener.OnLevelEnded(LevelResult result)
    {
        if (!result.IsWin) CrownProtection.Lose();
        else foreach (var book in result.IsFirstWin ? [.. FirstWins, .. AllWins] : AllWins) Guarded.Call(result, book);
    }

    void ILevelListener.OnLevelRated(LevelResult result, int before)
    {
        PremiumPassManager.AddStars(result.NewStars);
        CollectEventController.BookStars(result, before);
        Rankings.ForEach(ranking => ranking.AddStars(before, result.Stars));
    }
}
