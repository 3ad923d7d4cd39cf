using Settings = VelModule.ConfigurationSystem.Configuration;

namespace Dovudaz.View;

/// <summary>How the automatic player rates a move.</summary>
public enum ScoreStrategy { HintBased = 0, Simulation = 1 }

/// <summary>When the solver moves.</summary>
public enum MoveStrategy { WhenReady = 0, WhenAnyTime = 1 }

/// <summary>Which of the moves it takes.</summary>
public enum PickStrategy { PickBest = 0, PickWithTable = 1 }

/// <summary>How the automatic player thinks. What is chosen here is forgotten at the end.</summary>
public static class SolverConfigHelper
{
    private const string Prefix = "SolverConfig_";

    /// <summary>With another one than 0 each series that nobody watches plays the same games.</summary>
    public static int Seed { get => Get(nameof(Seed), 0); set => Set(nameof(Seed), value); }

    /// <summary>How many moves it looks ahead.</summary>
    public static int SimulationDimension { get => Get(nameof(SimulationDimension), 1); set => Set(nameof(SimulationDimension), value); }

    /// <summary>One can watch it.</summary>
    public static bool WithView { get => Settings.Current.Get(Prefix + nameof(WithView), true); set => Settings.Current.Set(Prefix + nameof(WithView), value); }

    public static ScoreStrategy ScoreStrategy { get => (ScoreStrategy)Get(nameof(ScoreStrategy), 0); set => Set(nameof(ScoreStrategy), (int)value); }

    public static MoveStrategy MoveStrategy { get => (MoveStrategy)Get(nameof(MoveStrategy), 0); set => Set(nameof(MoveStrategy), (int)value); }

    public static PickStrategy PickStrategy { get => (PickStrategy)Get(nameof(PickStrategy), 0); set => Set(nameof(PickStrategy), (int)value); }

    /// <summary>Around which place in the ranking it picks: 0 is the worst, 1 the best.</summary>
    public static float PickAIMean
    {
        get => Settings.Current.Get(Prefix + nameof(PickAIMean), 1f);
        set => Settings.Current.Set(Prefix + nameof(PickAIMean), value);
    }

    /// <summary>How far from there.</summary>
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

    /// <summary>For the next series.</summary>
    internal static int DrawSeed() => Seed != 0 ? Seed : Random.Shared.Next();

    private static int Get(string name, int usual) => Settings.Current.Get(Prefix + name, usual);

    private static void Set(string name, int value) => Settings.Current.Set(Prefix + name, value);
}
