namespace Custom;

public sealed class CustomPlayGameController(IGameInitializer initializer, IPlayGameView? view = null, int seed = PlayGameController.RandomSeed)
    : PlayGameController(initializer, view, seed)
{
    private const int MinMatchCount = 3;
    private const int ScoreFactor = 5;
    private const int MaxBonusFrames = 10_000;

    private CustomPlayGameController? _beforeBonusTime; // copy of the level before the bonus time

    /// <summary>Returns the extra score of a match, which is 0 for three pieces.</summary>
    public override int CalculateMatchScore(int matchedCount, int combo) =>
        Math.Max(0, matchedCount - MinMatchCount) * matchedCount * combo * ScoreFactor;

    public override void ContinueGame(int moveToAddCount)
    {
        base.ContinueGame(moveToAddCount);
        foreach (var observer in SubjectManager.GetSubject<IContinueEvent>()) observer.OnContinue(moveToAddCount);
    }

    public override Task SendDestroyEntity(Tile tile, Entity destroyedEntity, bool ignoreMission, bool ignoreEffect, HitType hitType)
    {
        var isOver = CancellationToken.IsCancellationRequested || GetCurrentStateIndex() == GameStateIndex.BONUS;
        if (!ignoreMission && !isOver)
        {
            foreach (var observer in SubjectManager.GetSubject<ICollectEvent>()) observer.OnCollect(destroyedEntity);
        }

        return base.SendDestroyEntity(tile, destroyedEntity, ignoreMission, ignoreEffect, hitType);
    }

    /// <summary>Starts the bonus time after a win: the remaining moves become special pieces, and all special pieces explode.</summary>
    public void StartBonusTime()
    {
        _beforeBonusTime = (CustomPlayGameController)Clone();
        PushState(GameStateIndex.BONUS);
    }

    /// <summary>Skips the rest of the bonus time and ends the session. The final score is that of a whole bonus time without animations.</summary>
    public void StopBonusTime()
    {
        var finalScore = ScoreAfterBonusTime();
        PopState();
        AddScore(finalScore - Score);
        DestroySelf();
    }

    // The visible level may be waiting for animations, so the whole bonus time runs again on the copy, without a view.
    private int ScoreAfterBonusTime()
    {
        if (_beforeBonusTime is not { } copy) return 0;
        copy.PushState(GameStateIndex.BONUS);
        for (var frame = 0; frame < MaxBonusFrames && copy.GetCurrentStateIndex() == GameStateIndex.BONUS; frame++) copy.Update();
        copy.DestroySelf();
        return copy.Score;
    }
}
