using VovUzorudid.Diagnostics;

namespace Dovudaz;

/// <summary>Tells how good a move is.</summary>
public interface IScoreStrategy
{
    /// <summary>The score of a move that wins the level.</summary>
    int ClearScore { get; }

    /// <returns>The score, and the board after the move.</returns>
    (int Score, PlayGameController Board) GetScore(IInteraction interaction, PlayGameController controller, IWeightStrategy weightStrategy);
}

/// <summary>Takes the move that the game would show as a hint, and doesn't try it out.</summary>
public sealed class GetScoreByHintStrategy : IScoreStrategy
{
    public int ClearScore => int.MaxValue;

    public (int Score, PlayGameController Board) GetScore(
        IInteraction interaction, PlayGameController controller, IWeightStrategy weightStrategy) => (interaction.Priority, controller);
}

/// <summary>Makes the move on a copy and counts what it hits and makes.</summary>
/// <param name="dimension">How many moves the solver looks ahead.</param>
public sealed class GetScoreBySimulationStrategy(int dimension) : IScoreStrategy
{
    public int ClearScore => 10_000_000;

    public int Dimension => dimension;

    /// <summary>The move ahead that is rated just now; for the log.</summary>
    public int CurrentDimension { get; set; } = 1;

    public (int Score, PlayGameController Board) GetScore(
        IInteraction interaction, PlayGameController controller, IWeightStrategy weightStrategy)
    {
        var result = SimulationUtility.Simulate(controller, interaction, weightStrategy);
        var score = result.IsCleared ? ClearScore : result.Score;
        if (SolverUtility.EnableLog)
            Debugger.Info($"Step {CurrentDimension} [{InteractionHelper.GetInputIndexString(interaction)}] : {score}\n{result.Histories}");
        return (score, result.Controller);
    }

    /// <summary>Adds what the best of the other moves would bring afterwards. Moves that only this one makes possible are not seen.</summary>
    public (int Score, PlayGameController Board) GetScoreByTwoDepth(
        IInteraction interaction, PlayGameController controller, IWeightStrategy weightStrategy)
    {
        var (score, board) = GetScore(interaction, controller, weightStrategy);
        var best = 0;
        foreach (var next in controller.Initializer.InteractionStrategy.CreateInteractionInfos(controller, null))
        {
            var (nextScore, nextBoard) = GetScore(next, board, weightStrategy);
            nextBoard.DestroySelf();
            best = Math.Max(best, nextScore);
            if (best == ClearScore) break;
        }

        var total = score + (int)(SolverUtility.SimulationMultiple * best);
        if (SolverUtility.EnableLog) Debugger.Info($"Step1 {score} + Step2*{SolverUtility.SimulationMultiple} {best} = {total}");
        return (total, board);
    }
}
