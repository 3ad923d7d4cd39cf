namespace Dovudaz;

/// <summary>Plays a level again and again and has its weights tuned after each time. The level itself stays as it is.</summary>
/// <param name="RepeatCount">How often; at least once.</param>
public sealed record BasicSolverWithWeight(
    IScoreStrategy ScoreStrategy, IMoveStrategy MoveStrategyStrategy, IScoreWeightRegulator WeightRegulator,
    int RepeatCount, IPickStrategy PickStrategyStrategy) : ISolver
{
    private readonly FileWeightStrategy _weights = new();

    public IWeightStrategy WeightStrategy => _weights;

    /// <returns>How it went the last time.</returns>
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
