using VovUzorudid.Diagnostics;

namespace Dovudaz;

public interface IScoreStrategy
{
    /// <summary>Score of a move that wins the level.</summary>
    int ClearScore { get; }

    /// <returns>The score, and the board after the move. If the strategy doesn't simulate the move, the board is that of the played level.</returns>
    (int Score, PlayGameController Board) GetScore(IInteraction interaction, PlayGameController controller, IWeightStrategy weightStrategy);
}

/// <summary>Rates moves by their priority as a hint, without trying them out.</summary>
public sealed class GetScoreByHintStrategy : IScoreStrategy
{
    public int ClearScore => int.MaxValue;

    public (int Score, PlayGameController Board) GetScore(
        IInteraction interaction, PlayGameController controller, IWeightStrategy weightStrategy) => (interaction.Priority, controller);
}

/// <summary>Makes the move on a copy of the level, and rates what it hits and creates.</summary>
/// <param name="dimension">Number of moves to look ahead; 1 rates only the move itself.</param>
public sealed class GetScoreBySimulationStrategy(int dimension) : IScoreStrategy
{
    public int ClearScore => 10_000_000;

    public int Dimension => dimension;

    /// <summary>Which of the moves ahead is being rated: 1 for the next one. Only used for the log.</summary>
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

    /// <summary>Rates a move together with the best next move. Only considers next moves that are already possible now.</summary>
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
