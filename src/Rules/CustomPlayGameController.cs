namespace Custom;

/// <summary>A level of this game in play.</summary>
public sealed class CustomPlayGameController(IGameInitializer initializer, IPlayGameView? view = null, int seed = PlayGameController.AnySeed)
    : PlayGameController(initializer, view, seed)
{
    private const int PlainMatch = 3;
    private const int ScoreFactor = 5;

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
    public void StartBonusTime() => PushState(GameStateIndex.BONUS);

    /// <summary>Skips what is left of it. The score is final then.</summary>
    public void StopBonusTime()
    {
        PopState();
        DestroySelf();
    }
}
