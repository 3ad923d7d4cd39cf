using System.Diagnostics;
using Debugger = VovUzorudid.Diagnostics.Debugger;

namespace Dovudaz;

public static class SolverUtility
{
    private const int MaxIdleFrames = 1000;
    private const int MaxTouchesPerMove = 10;

    /// <summary>Logs how moves are rated and picked.</summary>
    public static bool EnableLog { get; set; }

    /// <summary>Time limit per move for looking further ahead than one move.</summary>
    public static float MoveLimitSeconds { get; set; } = 3;

    /// <summary>Weight of the next move's score, relative to that of the first move.</summary>
    public static float SimulationMultiple { get; set; } = 0.5f;

    /// <summary>Plays a started level to its end.</summary>
    /// <param name="nextFrame">Waits for the next frame of the game that shows the level. If null, the level runs without waiting.</param>
    public static async Task<SolverResult> Start(
        PlayGameController controller, ISolver solver, Func<Task>? nextFrame = null, CancellationToken cancellation = default)
    {
        var result = new SolverResult(controller);
        var random = new Random(controller.Seed);
        controller.SubjectManager.SubscribeSubjects(result);
        foreach (var observer in controller.SubjectManager.GetSubject<ISolverMoveEvent>()) observer.OnStart(solver, controller);
        for (var idle = 0; !IsGameEnd(controller) && controller.CanPlay() && !cancellation.IsCancellationRequested; idle++)
        {
            if (solver.MoveStrategyStrategy.MoveWhen(controller))
            {
                var choices = GetChoices(controller, solver);
                if (choices.Count == 0) break;

                var inputs = Pick(choices, solver, controller, random);
                if (controller.HandleUserInput(ConvertIndexesToTiles(controller, inputs)))
                {
                    idle = 0;
                    result.MoveInfos.AddRange(inputs);
                    foreach (var observer in controller.SubjectManager.GetSubject<ISolverMoveEvent>()) observer.Move(inputs, controller);
                }

                if (result.MoveInfos.Count > MaxTouchesPerMove * controller.InitialAllowedMove)
                {
                    var locked = controller.PlayingTiles.Count(tile => tile.IsLocked());
                    Debugger.Error($"Moves have no effect in state {controller.GetCurrentStateIndex()}, {locked} tiles are locked.");
                    break;
                }
            }

            await Step(controller, nextFrame);
            if (controller.GetAllowedMove() <= 0) await WaitUntilAtRest(controller, nextFrame, cancellation); // falling pieces may still add moves
            if (idle <= MaxIdleFrames) continue;

            Debugger.Error($"The board has not come to rest for {MaxIdleFrames} frames.");
            break;
        }

        await WaitUntilAtRest(controller, nextFrame, cancellation);
        result.Finish(controller);
        controller.SubjectManager.UnsubscribeSubjects(result);
        foreach (var observer in controller.SubjectManager.GetSubject<ISolverMoveEvent>()) observer.OnEnd(result);
        return result;
    }

    /// <summary>Picks a single move in a started level.</summary>
    /// <param name="withMove">Whether to make the move, and wait until the board is at rest.</param>
    /// <param name="nextFrame">See <see cref="Start"/>.</param>
    /// <returns>Indexes of the tiles to touch; empty if no move is possible.</returns>
    public static async Task<int[]> MoveOne(PlayGameController controller, ISolver solver, bool withMove, Func<Task>? nextFrame = null)
    {
        var choices = solver.ScoreStrategy is GetScoreBySimulationStrategy simulation
            ? Rate(controller, simulation.GetScoreByTwoDepth, simulation.ClearScore, solver.WeightStrategy)
            : GetAvailableChoices(controller, solver.ScoreStrategy, solver.WeightStrategy);
        if (choices.Count == 0) return [];

        var inputs = Pick(choices, solver, controller, Random.Shared);
        if (!withMove) return inputs;

        controller.HandleUserInput(ConvertIndexesToTiles(controller, inputs));
        for (var frame = 0; frame < MaxIdleFrames && !solver.MoveStrategyStrategy.MoveWhen(controller) && !IsGameEnd(controller); frame++)
            await Step(controller, nextFrame);
        return inputs;
    }

    /// <summary>Returns all possible moves, the best first. Stops searching at a move that wins the level.</summary>
    public static List<SolverChoice> GetAvailableChoices(PlayGameController controller, IScoreStrategy scoreStrategy, IWeightStrategy weightStrategy) =>
        Rate(controller, scoreStrategy.GetScore, scoreStrategy.ClearScore, weightStrategy);

    public static bool IsGameEnd(PlayGameController controller) =>
        controller.GetCurrentStateIndex() == GameStateIndex.FAIL || controller.GetAllowedMove() <= 0
        || controller.IsMissionCompleted() || controller.DidTimeBombExploded();

    /// <summary>Returns the goals that aren't reached, with the missing numbers.</summary>
    public static List<(EntityIndex Kind, int Count)> GetLeftMissions(PlayGameController controller) =>
    [
        .. from mission in controller.Missions
           where mission is not null && mission.GetRemainCount(controller) > 0
           select (mission.MissionEntity.Index, mission.GetRemainCount(controller)),
    ];

    public static List<(EntityIndex Kind, int Count)> GetLeftEntities(PlayGameController controller) =>
    [
        .. from tile in controller.PlayingTiles
           from entity in tile.Entities.ToArray()
           group entity by entity.Index into kind
           select (kind.Key, kind.Count()),
    ];

    /// <summary>Converts tiles to indexes, which are the same on every copy of the level.</summary>
    public static int[] ConvertTilesToIndexes(Tile[] tiles) => Array.ConvertAll(tiles, tile => tile.Index);

    public static Tile[] ConvertIndexesToTiles(PlayGameController controller, int[] indexes) => Array.ConvertAll(indexes, index => controller.Tiles[index]);

    private static List<SolverChoice> Rate(
        PlayGameController controller, Func<IInteraction, PlayGameController, IWeightStrategy, (int Score, PlayGameController Board)> getScore,
        int clearScore, IWeightStrategy weightStrategy)
    {
        var choices = new List<SolverChoice>();
        foreach (var interaction in controller.Initializer.InteractionStrategy.CreateInteractionInfos(controller, null))
        {
            var (score, board) = getScore(interaction, controller, weightStrategy);
            choices.Add(new(ConvertTilesToIndexes(interaction.InputTiles), score, board));
            if (score >= clearScore) break;
        }

        return [.. choices.OrderByDescending(choice => choice.Score)];
    }

    private static Task Step(PlayGameController controller, Func<Task>? nextFrame)
    {
        if (nextFrame is not null) return nextFrame();

        controller.Update();
        return Task.CompletedTask;
    }

    /// <summary>Waits until the board is at rest, because falling pieces may still win the level.</summary>
    private static async Task WaitUntilAtRest(PlayGameController controller, Func<Task>? nextFrame, CancellationToken cancellation)
    {
        for (var frame = 0; frame < MaxIdleFrames && !cancellation.IsCancellationRequested; frame++)
        {
            if (controller.GetCurrentStateIndex() is GameStateIndex.NONE or GameStateIndex.READY or GameStateIndex.FAIL or GameStateIndex.SUCCESS) return;
            await Step(controller, nextFrame);
        }
    }

    private static List<SolverChoice> GetChoices(PlayGameController controller, ISolver solver)
    {
        var watch = Stopwatch.StartNew();
        if (solver.ScoreStrategy is not GetScoreBySimulationStrategy { Dimension: > 1 } strategy)
            return GetAvailableChoices(controller, solver.ScoreStrategy, solver.WeightStrategy);

        strategy.CurrentDimension = 1;
        var choices = GetAvailableChoices(controller, strategy, solver.WeightStrategy);
        if (choices.Exists(choice => choice.Score >= strategy.ClearScore)) return choices;

        for (var depth = 2; depth <= strategy.Dimension; depth++)
        {
            strategy.CurrentDimension = depth;
            foreach (var choice in choices)
            {
                if (watch.Elapsed.TotalSeconds > MoveLimitSeconds)
                {
                    if (EnableLog) Debugger.Info($"Time out! Stopped {(int)watch.Elapsed.TotalSeconds}");
                    return choices;
                }

                Deepen(choice, solver, controller);
            }
        }

        return choices;
    }

    private static void Deepen(SolverChoice choice, ISolver solver, PlayGameController playedLevel)
    {
        var next = GetAvailableChoices(choice.Controller, solver.ScoreStrategy, solver.WeightStrategy);
        if (next.Count == 0) return;

        choice.Score += (int)(SimulationMultiple * next[0].Score);
        if (EnableLog)
            Debugger.Info($"[{choice.GetInputIndexString()}], BestStep2 [{next[0].GetInputIndexString()}], score: {next[0].Score}, result: {choice.Score}");
        Release(choice, playedLevel);
        choice.Controller = next[0].Controller;
        foreach (var other in next.Skip(1)) Release(other, playedLevel);
    }

    private static int[] Pick(List<SolverChoice> choices, ISolver solver, PlayGameController playedLevel, Random random)
    {
        var inputs = solver.PickStrategyStrategy.Pick(choices, random);
        if (EnableLog) Debugger.Info($"Pick [{string.Join(", ", inputs)}] >> Score: {choices.Find(choice => choice.Inputs == inputs)?.Score}");
        foreach (var choice in choices) Release(choice, playedLevel);
        return inputs;
    }

    // Destroys the copy of the level in a choice. Some score strategies don't copy the level, so the choice may contain the played level instead.
    private static void Release(SolverChoice choice, PlayGameController playedLevel)
    {
        if (choice.Controller != playedLevel) choice.Controller.DestroySelf();
    }
}
