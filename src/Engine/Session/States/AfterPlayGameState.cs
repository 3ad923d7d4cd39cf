using VovUzorudid.Diagnostics;

namespace Dovudaz;

/// <param name="IsTimePaused">The player made no move, so steps skip everything that happens once per turn.</param>
public sealed record AfterPlayParam(bool IsTimePaused)
{
    public static readonly AfterPlayParam TimePaused = new(true);
}

/// <summary>
/// Runs the game's turn-end steps in order. The play state settles the board after each step. Steps that change nothing share a frame; a step
/// that fails is logged and skipped.
/// </summary>
public sealed class AfterPlayGameState(IEnumerable<AfterMatchStep> steps) : GameState(GameStateIndex.AFTER_PLAY)
{
    private long _startFrame;
    private int _next;
    private bool _isTimePaused;
    private Task<StepResult>? _running;

    public List<AfterMatchStep> Steps { get; private set; } = [.. steps];

    public override void OnEnterState(IPlayGameController controller, object? param)
    {
        if (EditorLogger.EnableLogWarning && _running is { IsCompleted: false })
            EditorLogger.LogWarning("AfterPlayGameState.ActivateStep Previous Job Exist!!!");
        if (EditorLogger.EnableLog) EditorLogger.Log("AfterPlayGameState.ActivateStep START!");
        _startFrame = controller.FrameCount;
        _isTimePaused = param is AfterPlayParam { IsTimePaused: true };
        _next = 0;
        _running = null;
        Update(controller);
    }

    public override void Update(IPlayGameController controller)
    {
        while (RunStep(controller))
        {
        }
    }

    public override void OnDestroyEntity(Tile tile, Entity entity)
    {
        foreach (var step in Steps) step.OnDestroyEntity(tile, entity);
    }

    public override void OnHitEntity(Entity entity)
    {
        foreach (var step in Steps) step.OnHitEntity(entity);
    }

    public override GameState CloneFor(IPlayGameController copy)
    {
        var clone = (AfterPlayGameState)base.CloneFor(copy);
        clone.Steps = Steps.ConvertAll(step => step.CloneFor(copy));
        clone._running = null;
        return clone;
    }

    public override void Dispose()
    {
        if (EditorLogger.EnableLog) EditorLogger.Log("AfterPlayGameState.Dispose");
        _running = null;
    }

    /// <summary>Returns true if the step changed nothing, so the next one can run in the same frame.</summary>
    private bool RunStep(IPlayGameController controller)
    {
        if (_running is null && _next == Steps.Count)
        {
            if (EditorLogger.EnableLog)
                EditorLogger.Log($"AfterPlayGameState.ActivateStep END: {controller.FrameCount - _startFrame} frames, {Steps.Count} steps");
            controller.PopState();
            return false;
        }

        var changes = controller.Tally.Changes;
        _running ??= Start(Steps[_next++], controller);
        if (!_running.IsCompleted) return false;

        var result = ResultOf(_running);
        _running = null;
        if (controller.GetCurrentStateIndex() != Index) return false; // the step has already switched to another state, for example because the level is lost

        if (result == StepResult.REPEAT) _next--;
        if (result == StepResult.GAME_OVER) controller.PushState(GameStateIndex.FAIL, true);
        else controller.PushState(GameStateIndex.PLAY, result == StepResult.WAIT_UPDATE ? PlayGameState.WaitUpdate : null);
        return result == StepResult.FINISHED && controller.Tally.Changes == changes && controller.GetCurrentStateIndex() == Index;
    }

    private Task<StepResult> Start(AfterMatchStep step, IPlayGameController controller)
    {
        try
        {
            return step.Activate(controller, _isTimePaused);
        }
        catch (Exception error)
        {
            return Task.FromException<StepResult>(error);
        }
    }

    private StepResult ResultOf(Task<StepResult> step)
    {
        if (step.IsCompletedSuccessfully) return step.Result;

        if (step.Exception is { } error) Debugger.Error($"{Steps[_next - 1].GetType().Name} failed, the next step follows: {error}");
        return StepResult.FINISHED;
    }
}
