namespace Dovudaz;

/// <summary>Automatic player that plays copies of a level. After each run, it adjusts the weights that entities and goals have in its decisions.</summary>
/// <param name="RepeatCount">Number of runs, at least 1.</param>
public sealed record BasicSolverWithWeight(
    IScoreStrategy ScoreStrategy, IMoveStrategy MoveStrategyStrategy, IScoreWeightRegulator WeightRegulator,
    int RepeatCount, IPickStrategy PickStrategyStrategy) : ISolver
{
    private readonly FileWeightStrategy _weights = new();

    public IWeightStrategy WeightStrategy => _weights;

    /// <returns>Result of the last of the <see cref="RepeatCount"/> runs, or of the run that was canceled.</returns>
    public async Task<SolverResult> StartSolver(PlayGameController controller, Func<Task>? nextFrame = null, CancellationToken cancellation = default)
    {
        SolverResult result;
        var count = 0;
        do
        {
            using var copy = controller.Clone();
            foreach (var observer in controller.SubjectManager.GetSubject<ISolverMoveEvent>()) copy.SubjectManager.SubscribeSubjectSpecific(observer);
            copy.StartGame();
            result = await SolverUtility.Start(copy, this, cancellation: cancellation);
            WeightRegulator.Regulate(result, _weights);
        } while (++count < RepeatCount && !cancellation.IsCancellationRequested);
        return result;
    }
}

public interface IScoreWeightRegulator
{
    void Regulate(SolverResult result, FileWeightStrategy weights);
}
