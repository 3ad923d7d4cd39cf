namespace Dovudaz;

/// <summary>Decides when a solver may move.</summary>
public interface IMoveStrategy
{
    bool MoveWhen(PlayGameController controller);
}

/// <summary>Tries to move in every frame. The game decides whether to accept the move.</summary>
public sealed class MoveAnyTimeStrategy : IMoveStrategy
{
    public bool MoveWhen(PlayGameController controller) => true;
}

/// <summary>Waits until the board is at rest.</summary>
public sealed class MoveReadyStateStrategy : IMoveStrategy
{
    public bool MoveWhen(PlayGameController controller) => controller.IsPlayersTurn();
}
