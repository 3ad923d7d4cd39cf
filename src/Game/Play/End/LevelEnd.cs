using VelModule.CommonLog;
using VelModule.Core;
using VovUzorudid.AnalyticsBase;

namespace Custom;

/// <summary>Runs everything from the last move of a level to what comes next: more moves, another try, or the map.</summary>
/// <param name="tapToSkip">Shown during bonus time.</param>
/// <param name="isOpen">Returns whether the page still shows this level.</param>
internal sealed class LevelEnd(CustomPlayGameView view, TapToSkip tapToSkip, Predicate<CustomPlayGameController> isOpen)
{
    private const float ThinkingSeconds = 1; // lets the player look at the board before the offer appears

    private CustomPlayGameController? _freeSession; // attempt that the player has continued for free; this continue doesn't raise the price of the next

    public async Task Show(GameEndResult result)
    {
        await Guarded.Call(this, end => end.Celebrate(result)); // even after an error, the result is shown next
        if (!isOpen(result.Session)) return;
        if (result.EndReason == GameEndReason.WIN) await ShowWin(result);
        else await ShowLoss(result);
    }

    /// <summary>Praises the player for a won level, and runs bonus time.</summary>
    private async Task Celebrate(GameEndResult result)
    {
        await view.WaitForMissionsToFinishMoving();
        view.World.Sounds.StopBGM(useFade: false);
        if (result.IsForced || result.EndReason != GameEndReason.WIN) return;
        await LevelCompletePopup.Kind.Queue(result.Level);
        await WaitBonusTime(result.Session);
    }

    private async Task WaitBonusTime(CustomPlayGameController session)
    {
        if (!session.CanPlay()) return; // the player has left the level
        var canSkip = TapToSkip.IsAllowed;
        var start = view.World.Clock.RealNow;
        session.StartBonusTime();
        using var inputLock = canSkip ? null : new ScreenLock();
        tapToSkip.Show(canSkip ? session : null);
        await view.World.Waits.Until(() => session.GetCurrentStateIndex() != GameStateIndex.BONUS);
        tapToSkip.Show(null);
        AnalyticsHelper.LogEvent("BonusTime", new EventParameters { { "seconds", Math.Round(view.World.Clock.RealNow - start, 1) } });
    }

    private async Task ShowWin(GameEndResult result)
    {
        LevelJournal.Current.SetFinalScore(result.WinResult!, result.CalculateGrade());
        LevelPageParameters? answer;
        using (RewardsOnTheWay.Current.HoldBack(TreasureHuntNews.Current.Info?.Rewards ?? [])) // the map shows the treasure later
            answer = await ClearPopup.Kind.Queue(result);
        if (isOpen(result.Session)) Navigation.ReturnToMap(answer);
    }

    private async Task ShowLoss(GameEndResult result)
    {
        if (!result.IsForced && await OfferToContinue(result)) return;
        if (!isOpen(result.Session)) return;
        LevelJournal.Current.Lose(result.Level, result.EndReason);
        if (CrownProtection.CanShowPopup(result.Level))
        {
            ChanceInfoLogger.Current.Announce(nameof(CrownProtectPopup), How.EVENT_EXPOSURE);
            await CrownProtectPopup.Kind.Queue();
        }

        if (!isOpen(result.Session)) return;
        var answer = await FailPopup.Kind.Queue(result);
        if (!isOpen(result.Session)) return;
        if (answer is { GoToLevel: true }) Navigation.OpenLevel(answer.LevelIndex, answer.ReadyBoosters);
        else Navigation.ReturnToMap();
    }

    private async Task<bool> OfferToContinue(GameEndResult result)
    {
        await view.World.Waits.Seconds(ThinkingSeconds);
        await LynxwoodUtility.WaitPopupClosed(result.Session.CancellationToken); // the player may still be asked whether to leave
        var (session, offer) = (result.Session, NextOffer(result.Session));
        var moves = await ContinuePopup.Kind.Queue(new(result, offer));
        if (moves == 0 || !isOpen(result.Session)) return false;
        if (offer == Continues.First) _freeSession = session;
        foreach (var booster in offer.StartBoosters)
            for (var i = 0; i < booster.Count; i++) StartBooster.Add(session, booster.ItemId);
        session.ContinueGame(moves);
        view.ShowAddedMoves(session.GetAllowedMove() - result.RemainMove);
        view.World.Sounds.PlayBGM("bgm_play");
        return true;
    }

    private ContinueInfo NextOffer(CustomPlayGameController session) => Continues.Next(session.ContinueCount, usedFreeContinue: session == _freeSession);
}
