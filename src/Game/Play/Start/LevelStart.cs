namespace Custom;

/// <summary>Runs everything between opening a level and the player's first move: tutorial or goals, and the boosters to start with.</summary>
internal sealed class LevelStart(CustomPlayGameView view, PlayHud hud)
{
    /// <summary>The player's own boosters were put on the board, not only boosters that are free for a time.</summary>
    public bool HasUsedBoosters { get; private set; }

    /// <param name="session">A session that has not been started yet.</param>
    /// <param name="param">Its boosters are paid for when they are put on the board.</param>
    public void Begin(CustomPlayGameController session, int level, PlayPageParam param)
    {
        HasUsedBoosters = false;
        var hasTutorial = TutorialManager.CanShowTutorial(level, Tutorial.Type.PLAY);
        if (!hasTutorial) AddBoosters(param, session, level);
        session.StartGame();
        view.FallIn();
        if (!param.IsScreenShot && FreeUnlockBoosters.Find(level) is { } gift) BoosterPurchasePopup.Kind.Queue(new(gift, IsFree: true)).Forget();
        if (!hasTutorial) ShowGoals(session, level).Forget();
        else if (!param.IsScreenShot) RunTutorial(session, level, param).Forget();
    }

    // The counter includes gift moves only after the goals have been shown, so that the player sees them arrive.
    private async Task ShowGoals(CustomPlayGameController session, int level)
    {
        var giftMoves = Gift.ExtraMoves;
        hud.MovesLeft.HoldBack(giftMoves);
        await StartMissionHolderPopup.Kind.Queue(new(level, session));
        if (giftMoves > 0 && !session.CancellationToken.IsCancellationRequested) await hud.MovesLeft.FlyIn();
    }

    // Boosters are added after the tutorial, because they would change its board.
    private async Task RunTutorial(CustomPlayGameController session, int level, PlayPageParam param)
    {
        await TutorialPopup.Kind.Queue(new(level, Tutorial.Type.PLAY, hud.Boosters) { View = view, Goals = hud.Panel });
        var levelClosed = session.CancellationToken;
        if (levelClosed.IsCancellationRequested) return;
        hud.Boosters.Select(null); // deselects the booster that the tutorial may have left selected
        if (param.ReadyBoosters.Count == 0 && WinStreakManager.GetWinStreak() == 0) return;
        // The player may already have made a move, or be using a booster. Both must end first.
        await view.World.Waits.Until(hud.Boosters.IsOpen, levelClosed);
        AddBoosters(param, session, level);
        session.PushState(GameStateIndex.AFTER_PLAY, AfterPlayParam.TimePaused);
    }

    private void AddBoosters(PlayPageParam param, CustomPlayGameController session, int level)
    {
        HasUsedBoosters = param.ReadyBoosters.Except(param.FreeBoosters).Any();
        if (!PlayerInfo.HasCleared(level)) ((CustomGameInitializer)session.Initializer).SetWinStreakReward(WinStreakManager.GetWinStreak());
        foreach (var booster in param.ReadyBoosters)
        {
            StartBooster.Add(session, booster.InventoryItemId);
            if (!param.FreeBoosters.Contains(booster)) booster.Spend("play");
        }
    }
}
