namespace Dovudaz;

/// <summary>
/// Waits for the player's input at the bottom of the stack. When the states above are done, it decides whether the turn ends, the level ends or
/// a new turn begins.
/// </summary>
public class ReadyGameState() : GameState(GameStateIndex.READY)
{
    private bool _usedAbility;
    private int _lastCombo;
    private Queue<AbilityInteraction> _waitingAbilities = new();

    /// <summary>An input is being turned into interactions. Further input is ignored.</summary>
    public bool OnSwapOfMerge { get; private set; }

    public override void OnEnterState(IPlayGameController controller, object? param)
    {
        OnSwapOfMerge = false;
        _waitingAbilities.Clear();
        BeginTurn(controller);
    }

    public override void HandleUserInput(IPlayGameController controller, Tile[] tiles)
    {
        if (!OnSwapOfMerge) Interact(controller, tiles).Forget();
    }

    /// <summary>Uses the ability, or queues it while the pieces of a swap are still moving.</summary>
    public override void UseAbility(IPlayGameController controller, Ability ability, Tile[] tiles)
    {
        _waitingAbilities.Enqueue(new(ability, tiles));
        UseWaitingAbility(controller);
    }

    public override void OnRestoreState(IPlayGameController controller, GameStateIndex previousStateIndex, object? param)
    {
        if (previousStateIndex == GameStateIndex.PLAY) AfterPlay(controller, (PlayGameStateResult)param!);
        else AfterTurn(controller);

        UseWaitingAbility(controller);
    }

    public override GameState CloneFor(IPlayGameController copy)
    {
        var clone = (ReadyGameState)base.CloneFor(copy);
        clone.OnSwapOfMerge = false;
        clone._waitingAbilities = new();
        return clone;
    }

    /// <summary>Called with the interactions of an input before they are executed.</summary>
    protected virtual void OnInteract(IPlayGameController controller, List<IInteraction> interactions)
    {
    }

    /// <summary>Ends the level and returns true if all goals are met.</summary>
    protected static bool TryToWin(IPlayGameController controller)
    {
        if (!controller.IsMissionCompleted()) return false;
        controller.PushState(GameStateIndex.SUCCESS);
        return true;
    }

    private async Task Interact(IPlayGameController controller, Tile[] tiles)
    {
        List<IInteraction>? interactions = null;
        OnSwapOfMerge = true;
        try
        {
            interactions = await controller.Interact(tiles);
        }
        finally
        {
            OnSwapOfMerge = false;
            if (IsCurrent(controller) && interactions is null) UseWaitingAbility(controller);
        }

        if (!IsCurrent(controller) || interactions is null) return; // the level may have ended or restarted in the meantime

        OnInteract(controller, interactions);
        controller.PushState(GameStateIndex.PLAY, interactions);
    }

    private void UseWaitingAbility(IPlayGameController controller)
    {
        if (OnSwapOfMerge || !IsCurrent(controller) || !_waitingAbilities.TryDequeue(out var ability)) return;

        _usedAbility = true;
        controller.PushState(GameStateIndex.PLAY, ability);
    }

    private void AfterPlay(IPlayGameController controller, PlayGameStateResult result)
    {
        var usedAbility = _usedAbility;
        BeginTurn(controller);
        if (usedAbility)
        {
            controller.PushState(GameStateIndex.AFTER_PLAY, AfterPlayParam.TimePaused);
        }
        else if (result.StateChanged)
        {
            _lastCombo = result.Combo;
            controller.PushState(GameStateIndex.AFTER_PLAY);
        }
    }

    private void AfterTurn(IPlayGameController controller)
    {
        var combo = _lastCombo;
        BeginTurn(controller);
        if (TryToWin(controller)) return;
        if (controller.GetAllowedMove() <= 0) controller.PushState(GameStateIndex.FAIL);
        else if (combo >= controller.Initializer.ShowComboCount) controller.PushState(GameStateIndex.SHOW_COMBO, combo);
        else controller.StartNewTurn();
    }

    private void BeginTurn(IPlayGameController controller)
    {
        foreach (var tile in controller.PlayingTiles) tile.ClearAbilityResistance();
        _usedAbility = false;
        _lastCombo = 0;
    }

    private bool IsCurrent(IPlayGameController controller) => controller.GetCurrentStateIndex() == Index;
}
