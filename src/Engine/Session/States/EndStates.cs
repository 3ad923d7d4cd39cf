namespace Dovudaz;

/// <summary>The level is lost. Stays active until the session continues or ends.</summary>
public sealed class FailGameState() : GameState(GameStateIndex.FAIL)
{
    public override void OnEnterState(IPlayGameController controller, object? param) =>
        controller.OnGameEnd(isWin: false, isForced: param is true);
}

public sealed class SuccessGameState() : GameState(GameStateIndex.SUCCESS)
{
    public override void OnEnterState(IPlayGameController controller, object? param) =>
        controller.OnGameEnd(isWin: true, isForced: param is true);
}

public sealed class ShowComboGameState() : GameState(GameStateIndex.SHOW_COMBO)
{
    public override void OnEnterState(IPlayGameController controller, object? param) => ShowCombo(controller, (int)param!).Forget();

    private static async Task ShowCombo(IPlayGameController controller, int combo)
    {
        if (controller.View is { } view) await view.OnShowCombo(combo);
        if (controller.GetCurrentStateIndex() == GameStateIndex.SHOW_COMBO) controller.PopState();
    }
}
