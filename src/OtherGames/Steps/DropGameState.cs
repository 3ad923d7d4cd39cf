namespace Dovudaz;

/// <summary>State in which pieces fall straight down but don't match. Matches are found later, in the play state.</summary>
public class DropGameState() : PlayGameState(GameStateIndex.DROP, canHandleInput: false, hasSideDrops: false)
{
    public override void OnEnterState(IPlayGameController controller, object? param) => Initialize();

    public override void Update(IPlayGameController controller)
    {
        Land();
        if (!FindDroppableTiles(controller) && controller.Tally.Locks == 0) controller.PopState();
    }
}
