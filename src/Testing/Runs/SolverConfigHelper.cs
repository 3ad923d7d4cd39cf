using Settings = VelModule.ConfigurationSystem.Configuration;

namespace Dovudaz.View;

/// <summary>How the solver rates moves.</summary>
public enum ScoreStrategy { HintBased = 0, Simulation = 1 }

public enum MoveStrategy { WhenReady = 0, WhenAnyTime = 1 }

/// <summary>How the solver selects from the rated moves.</summary>
public enum PickStrategy { PickBest = 0, PickWithTable = 1 }

/// <summary>Settings of the solver. Changes are lost when the game ends.</summary>
public static class SolverConfigHelper
{
    private const string Prefix = "SolverConfig_";

    /// <summary>Random seed for runs without a visible board, to repeat the same games. 0 for different games each time.</summary>
    public static int Seed { get => Get(nameof(Seed), 0); set => Set(nameof(Seed), value); }

    /// <summary>Number of moves that the solver looks ahead.</summary>
    public static int SimulationDimension { get => Get(nameof(SimulationDimension), 1); set => Set(nameof(SimulationDimension), value); }

    /// <summary>The board is visible while the solver plays.</summary>
    public static bool WithView { get => Settings.Current.Get(Prefix + nameof(WithView), true); set => Settings.Current.Set(Prefix + nameof(WithView), value); }

    public static ScoreStrategy ScoreStrategy { get => (ScoreStrategy)Get(nameof(ScoreStrategy), 0); set => Set(nameof(ScoreStrategy), (int)value); }

    public static MoveStrategy MoveStrategy { get => (MoveStrategy)Get(nameof(MoveStrategy), 0); set => Set(nameof(MoveStrategy), (int)value); }

    public static PickStrategy PickStrategy { get => (PickStrategy)Get(nameof(PickStrategy), 0); set => Set(nameof(PickStrategy), (int)value); }

    /// <summary>Mean place of the selected moves among all possible moves, ranked from 0 (worst) to 1 (best).</summary>
    public static float PickAIMean
    {
        get => Settings.Current.Get(Prefix + nameof(PickAIMean), 1f);
        set => Settings.Current.Set(Prefix + nameof(PickAIMean), value);
    }

    /// <summary>Standard deviation of the selected moves' places from <see cref="PickAIMean"/>.</summary>
    public static float PickAIDeviation
    {
        get => Settings.Current.Get(Prefix + nameof(PickAIDeviation), 0f);
        set => Settings.Current.Set(Prefix + nameof(PickAIDeviation), value);
    }

    public static ISolver GetSolver() => new BasicSolver(
        ScoreStrategy switch
        {
            ScoreStrategy.HintBased => new GetScoreByHintStrategy(),
            ScoreStrategy.Simulation => new GetScoreBySimulationStrategy(SimulationDimension),
            var other => throw new ArgumentOutOfRangeException(nameof(ScoreStrategy), other, null),
        },
        MoveStrategy switch
        {
            MoveStrategy.WhenReady => new MoveReadyStateStrategy(),
            MoveStrategy.WhenAnyTime => new MoveAnyTimeStrategy(),
            var other => throw new ArgumentOutOfRangeException(nameof(MoveStrategy), other, null),
        },
        PickStrategy switch
        {
            PickStrategy.PickBest => new PickOnlyBestStrategy(),
            PickStrategy.PickWithTable => new PickStandardTableStrategy(PickAIMean, PickAIDeviation),
            var other => throw new ArgumentOutOfRangeException(nameof(PickStrategy), other, null),
        },
        new DefaultWeightStrategy());

    /// <summary>Returns the seed for the next run.</summary>
    internal static int GetNextSeed() => Seed != 0 ? Seed : Random.Shared.Next();

    private static int Get(string name, int defaultValue) => Settings.Current.Get(Prefix + name, defaultValue);

    private static void Set(string name, int value) => Settings.Current.Set(Prefix + name, value);
}
