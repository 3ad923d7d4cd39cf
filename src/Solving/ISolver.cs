namespace Dovudaz;

/// <summary>Plays levels automatically. Exchangeable strategies rate the moves, pick one of them, and decide when to move.</summary>
public interface ISolver
{
    IScoreStrategy ScoreStrategy { get; }

    IMoveStrategy MoveStrategyStrategy { get; }

    IPickStrategy PickStrategyStrategy { get; }

    IWeightStrategy WeightStrategy { get; }

    /// <summary>Plays a started level to its end.</summary>
    /// <param name="nextFrame">See <see cref="SolverUtility.Start"/>.</param>
    Task<SolverResult> StartSolver(PlayGameController controller, Func<Task>? nextFrame = null, CancellationToken cancellation = default);
}

public sealed record BasicSolver(
    IScoreStrategy ScoreStrategy, IMoveStrategy MoveStrategyStrategy, IPickStrategy PickStrategyStrategy, IWeightStrategy WeightStrategy) : ISolver
{
    /// <summary>Tries out every move and makes the best one, like a player who thinks first.</summary>
    public static BasicSolver Thoughtful { get; } =
        new(new GetScoreBySimulationStrategy(1), new MoveReadyStateStrategy(), new PickOnlyBestStrategy(), new DefaultWeightStrategy());

    /// <summary>Makes one of the better moves, like most players.</summary>
    public static BasicSolver NearlyBest { get; } = Thoughtful with { PickStrategyStrategy = new PickStandardTableStrategy(0.95f, 0.05f) };

    /// <summary>Makes one of the moves that look best at first sight, like a distracted player.</summary>
    public static BasicSolver Careless { get; } =
        Thoughtful with { ScoreStrategy = new GetScoreAtSightStrategy(), PickStrategyStrategy = new PickAnyBestStrategy() };

    public Task<SolverResult> StartSolver(PlayGameController controller, Func<Task>? nextFrame = null, CancellationToken cancellation = default) =>
        SolverUtility.Start(controller, this, nextFrame, cancellation);
}
