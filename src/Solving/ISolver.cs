namespace Dovudaz;

/// <summary>Plays a level by itself. How it rates moves, when it moves and which move it takes can be exchanged.</summary>
public interface ISolver
{
    IScoreStrategy ScoreStrategy { get; }

    IMoveStrategy MoveStrategyStrategy { get; }

    IPickStrategy PickStrategyStrategy { get; }

    IWeightStrategy WeightStrategy { get; }

    /// <summary>Plays a started level to its end.</summary>
    /// <param name="nextFrame">As for <see cref="SolverUtility.Start"/>.</param>
    /// <param name="cancellation">Ends the play early.</param>
    Task<SolverResult> StartSolver(PlayGameController controller, Func<Task>? nextFrame = null, CancellationToken cancellation = default);
}

public sealed record BasicSolver(
    IScoreStrategy ScoreStrategy, IMoveStrategy MoveStrategyStrategy, IPickStrategy PickStrategyStrategy, IWeightStrategy WeightStrategy) : ISolver
{
    /// <summary>Looks one move ahead and takes the best, as a player does who thinks before touching the board.</summary>
    public static BasicSolver Thoughtful { get; } =
        new(new GetScoreBySimulationStrategy(1), new MoveReadyStateStrategy(), new PickOnlyBestStrategy(), new DefaultWeightStrategy());

    /// <summary>Takes one of the better moves, as most players do.</summary>
    public static BasicSolver NearlyBest { get; } = Thoughtful with { PickStrategyStrategy = new PickStandardTableStrategy(0.95f, 0.05f) };

    /// <summary>Takes what seems to serve a goal, as a player does who half watches something else.</summary>
    public static BasicSolver Careless { get; } =
        Thoughtful with { ScoreStrategy = new GetScoreAtSightStrategy(), PickStrategyStrategy = new PickAnyBestStrategy() };

    public Task<SolverResult> StartSolver(PlayGameController controller, Func<Task>? nextFrame = null, CancellationToken cancellation = default) =>
        SolverUtility.Start(controller, this, nextFrame, cancellation);
}
