namespace Custom;

/// <summary>A level of this game in play.</summary>
public sealed class CustomPlayGameController(IGameInitializer initializer, IPlayGameView? view = null, int seed = PlayGameController.AnySeed)
    : PlayGameController(initializer, view, seed)
{
    private const int PlainMatch = 3;
    private const int ScoreFactor = 5;
    private const int LongestBonusTime = 10_000; // frames

    private CustomPlayGameController? _won; // as the level stood before bonus time

    /// <summary>A plain match of three is worth its pieces and no more.</summary>
    public override int CalculateMatchScore(int matchedCount, int combo) =>
        Math.Max(0, matchedCount - PlainMatch) * matchedCount * combo * ScoreFactor;

    public override void ContinueGame(int moveToAddCount)
    {
        base.ContinueGame(moveToAddCount);
        foreach (var observer in SubjectManager.GetSubject<IContinueEvent>()) observer.OnContinue(moveToAddCount);
    }

    public override Task SendDestroyEntity(Tile tile, Entity destroyedEntity, bool ignoreMission, bool ignoreEffect, HitType hitType)
    {
        if (!ignoreMission && GetCurrentStateIndex() != GameStateIndex.BONUS)
        {
            foreach (var observer in SubjectManager.GetSubject<ICollectEvent>()) observer.OnCollect(destroyedEntity);
        }

        return base.SendDestroyEntity(tile, destroyedEntity, ignoreMission, ignoreEffect, hitType);
    }

    /// <summary>After a win: the moves that are left turn into special pieces, and all of them go off.</summary>
    public void StartBonusTime()
    {
        _won = (CustomPlayGameController)Clone();
        PushState(GameStateIndex.BONUS);
    }

    /// <summary>Skips what is left of it, which pays as if it had been seen. The score is final then.</summary>
    public void StopBonusTime()
    {
        var unseen = ScoreAfterBonusTime();
        PopState();
        AddScore(unseen - Score);
        DestroySelf();
    }

    // What goes off at this moment waits for its animations. So all of it plays once more, on a board that nobody sees.
    private int ScoreAfterBonusTime()
    {
        if (_won is not { } won) return 0;
        won.PushState(GameStateIndex.BONUS);
        for (var frame = 0; frame < LongestBonusTime && won.GetCurrentStateIndex() == GameStateIndex.BONUS; frame++) won.Update();
        won.DestroySelf();
        return won.Score;
    }
}
