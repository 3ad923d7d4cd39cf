using VelModule.Postwing;

namespace Dovudaz;

/// <summary>Tools that watch solvers subscribe to it with the level that is played.</summary>
public interface ISolverMoveEvent : ISubjectEvent
{
    /// <summary>The solver sits down to play.</summary>
    void OnStart(ISolver solver, PlayGameController controller)
    {
    }

    /// <param name="inputs">The indexes of the touched tiles.</param>
    /// <param name="controller">The level in which the move was made.</param>
    void Move(int[] inputs, PlayGameController controller);

    /// <summary>It has made its last move.</summary>
    void OnEnd(SolverResult result)
    {
    }
}
