namespace Custom;

/// <summary>Leads from an opened level to the player's first move: he is taught or told what to do, and gets what he starts with.</summary>
internal sealed class LevelStart(CustomPlayGameView view, PlayHud hud)
{
    /// <summary>Some lie on the board with which the player wanted to start.</summary>
    public bool HasUsedBoosters { get; private set; }

    /// <param name="session">Not started yet.</param>
    /// <param name="level">Its number.</param>
    /// <param name="param">Its boosters are paid for when they come onto the board.</param>
    public void Begin(CustomPlayGameController session, int level, PlayPageParam param)
    {
        HasUsedBoosters = false;
        var teaches = TutorialManager.CanShowTutorial(level, Tutorial.Type.PLAY);
        if (!teaches) Use(param, session, level);
        session.StartGame();
        view.RainIn();
        if (!param.IsScreenShot && FreeUnlockBoosters.Find(level) is { } gift) BoosterPurchasePopup.Kind.Queue(new(gift, IsFree: true)).Forget();
        if (!teaches) ShowGoals(session, level).Forget();
        else if (!param.IsScreenShot) Teach(session, level, param).Forget();
    }

    // Moves that are a present come when the player can see them.
    private async Task ShowGoals(CustomPlayGameController session, int level)
    {
        var present = Gift.ExtraMoves;
        hud.MovesLeft.Expect(present);
        await StartMissionHolderPopup.Kind.Queue(new(level, session));
        if (present > 0 && !session.CancellationToken.IsCancellationRequested) await hud.MovesLeft.FlyIn();
    }

    // Boosters come afterwards: they would change the board that the lesson is about.
    private async Task Teach(CustomPlayGameController session, int level, PlayPageParam param)
    {
        await TutorialPopup.Kind.Queue(new(level, Tutorial.Type.PLAY, hud.Boosters) { View = view, Goals = hud.Panel });
        var left = session.CancellationToken;
        if (left.IsCancellationRequested) return;
        hud.Boosters.Select(null); // the lesson may have been left with one in the hand
        if (param.ReadyBoosters.Count == 0 && WinStreakManager.GetWinStreak() == 0) return;
        await view.World.Waits.Until(session.IsPlayersTurn, left); // a quick hand may have begun its next move
        Use(param, session, level);
        session.PushState(GameStateIndex.AFTER_PLAY, AfterPlayParam.TimePaused);
    }

    private void Use(PlayPageParam param, CustomPlayGameController session, int level)
    {
        HasUsedBoosters = param.ReadyBoosters.Count > 0;
        if (!PlayerInfo.HasCleared(level)) ((CustomGameInitializer)session.Initializer).SetWinStreakReward(WinStreakManager.GetWinStreak());
        foreach (var booster in param.ReadyBoosters)
        {
            StartBooster.Add(session, booster.InventoryItemId);
            if (!param.FreeBoosters.Contains(booster)) booster.Spend("play");
        }
    }
}
