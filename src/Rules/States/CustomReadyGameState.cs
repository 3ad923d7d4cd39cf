namespace Custom;

/// <summary>Waits for the player's next move. The level is won as soon as the last goal is reached, before the end of the turn.</summary>
public sealed class CustomReadyGameState : ReadyGameState
{
    private const int LastMoves = 5;

    private bool _hasMoved; // the player has made a real move: not a booster, and not moves added after a loss

    public override void OnRestoreState(IPlayGameController controller, GameStateIndex previousStateIndex, object? param)
    {
        if (TryToWin(controller)) return;
        if (previousStateIndex == GameStateIndex.AFTER_PLAY && _hasMoved)
        {
            _hasMoved = false;
            if (controller.GetAllowedMove() == LastMoves) NotifyLastMoves(controller);
        }

        base.OnRestoreState(controller, previousStateIndex, param);
    }

    protected override void OnInteract(IPlayGameController controller, List<IInteraction> interactions)
    {
        _hasMoved = interactions.Count > 0; // a swap without a result was reverted and costs no move
        foreach (var interaction in interactions)
        {
            if (interaction is not MergeCondition { MergeAbility: CustomHitAllAbility { CustomType: CustomHitAllAbility.Type.RAINBOW_DOUBLE } }) continue;
            foreach (var observer in controller.SubjectManager.GetSubject<IDoubleRainbowEvent>()) observer.OnDoubleRainbow();
        }
    }

    private static void NotifyLastMoves(IPlayGameController controller)
    {
        foreach (var observer in controller.SubjectManager.GetSubject<ILastMovesEvent>()) observer.OnLastMoves(LastMoves);
    }
}
