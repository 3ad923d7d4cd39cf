using Dovudaz.BaseSerializer;

namespace Custom;

/// <summary>
/// Checks that no goal makes progress, and the level isn't won, before the player's first move.
/// The start of a level depends on chance, so each level is started several times.
/// </summary>
internal sealed class StartVerify : ILevelVerify
{
    private const int Starts = 10;
    private const int MaxFrames = 2000;

    public string Name => nameof(StartVerify);

    public LevelVerifyResult CheckLevel(IGameController controller)
    {
        LevelVerifyResult result = new();
        var level = LevelConverter.Save(controller);
        var (moved, won) = (new Mission?[Starts], new bool[Starts]);
        var game = (CustomGameInitializer)controller.Initializer;
        Parallel.For(0, Starts, seed => (moved[seed], won[seed]) = Start(level, game.CreateNew(), seed));
        if (Array.TrueForAll(won, isWon => isWon)) result.AddWarning("The level is won before the first move, because all its goals are met.");
        if (Array.Find(moved, goal => goal is not null) is { } goal)
        {
            var count = moved.Count(mission => mission is not null);
            result.AddWarning($"This goal makes progress before the first move in {count} of {Starts} starts: {{thing}}", thing: goal.MissionEntity);
        }
        return result;
    }

    private static (Mission? MovedGoal, bool IsWon) Start(LevelData level, CustomGameInitializer game, int seed)
    {
        using CustomPlayGameController session = new(game, seed: seed);
        LevelConverter.Load(level, session);
        session.StartGame();
        session.Settle(MaxFrames);
        return (session.Missions.Find(goal => goal?.GetRemainCount(session) < goal?.InitialGoalCount), session.IsMissionCompleted());
    }
}
