using VelModule.Core;

namespace Custom;

/// <summary>What the player sees between the last move and the result.</summary>
internal sealed class LevelEnd(CustomPlayGameView view, TapToSkip tapToSkip)
{
    private const int MovesToAdd = 5;
    private const float ThinkingSeconds = 1;
    private const int FirstLevelToSkip = 2;

    /// <summary>A won level is praised, and its last moves turn into points.</summary>
    public async Task Celebrate(CustomPlayGameController session, bool isClear)
    {
        await view.WaitForMissionsToFinishMoving();
        view.World.Sounds.StopMusic(0);
        if (!isClear) return;
        await LevelCompletePopup.Kind.Queue(null);
        await WaitBonusTime(session);
    }

    /// <summary>True when the player goes on with a lost level. That can be done once.</summary>
    public async Task<bool> OffersToContinue(CustomPlayGameController session, Theme theme)
    {
        await view.World.Waits.Seconds(ThinkingSeconds);
        if (session.CancellationToken.IsCancellationRequested || session.ContinueCount > 0) return false;
        var offer = session.HasBombExploded() ? Message.TimeBomb : Message.OutOfMoves;
        if (await MessagePopup.Kind.Queue(offer with { Theme = theme }) is not true) return false;
        session.ContinueGame(MovesToAdd);
        view.World.Sounds.PlayMusic("bgm_play");
        return true;
    }

    /// <summary>New players see it to its end.</summary>
    private async Task WaitBonusTime(CustomPlayGameController session)
    {
        if (!session.CanPlay()) return; // the level was left
        var canSkip = PlayerInfo.HighestAttemptedLevelIndex >= FirstLevelToSkip;
        session.StartBonusTime();
        using var hands = canSkip ? null : new ScreenLock();
        tapToSkip.Show(canSkip ? session : null);
        await view.World.Waits.Until(() => session.GetCurrentStateIndex() != GameStateIndex.BONUS);
        tapToSkip.Show(null);
    }
}
