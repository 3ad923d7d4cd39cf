namespace Dovudaz;

/// <summary>Tells when a solver may move.</summary>
public interface IMoveStrategy
{
    bool MoveWhen(PlayGameController controller);
}

/// <summary>Touches the board in every frame; the game decides whether it listens.</summary>
public sealed class MoveAnyTimeStrategy : IMoveStrategy
{
    public bool MoveWhen(PlayGameController controller) => true;
}

/// <summary>Waits until the board is at rest.</summary>
public sealed class MoveReadyStateStrategy : IMoveStrategy
{
    public bool MoveWhen(PlayGameController controller) => controller.IsPlayersTurn();
}
