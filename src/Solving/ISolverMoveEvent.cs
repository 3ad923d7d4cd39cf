using VelModule.Postwing;

namespace Dovudaz;

/// <summary>Events for tools that watch a solver. They subscribe to the level that is played.</summary>
public interface ISolverMoveEvent : ISubjectEvent
{
    /// <summary>Called before the first move.</summary>
    void OnStart(ISolver solver, PlayGameController controller)
    {
    }

    /// <summary>Called after each move that the game has accepted.</summary>
    /// <param name="inputs">Indexes of the touched tiles.</param>
    void Move(int[] inputs, PlayGameController controller);

    /// <summary>Called after the last move.</summary>
    void OnEnd(SolverResult result)
    {
    }
}
