using Dovudaz.BinarySerializer;

namespace VelModule.Probeboard;

/// <summary>Shows the solver playing a level on a visible board, in place of the map.</summary>
internal sealed class BoardSolver(SolverHandler handler)
{
    /// <summary>Lets the solver play one game on a visible board. If the tester leaves the level or opens another page, the whole run stops.</summary>
    public async Task<CustomSolverResult> Play(int level, int tryNumber, CancellationToken stop)
    {
        if (LevelFiles.Read(level) is not { } file || !TryRead(file, out var data))
            return new(level, tryNumber) { Failure = $"Level {level} doesn't exist or is damaged." };
        var page = PageManager.CurrentPage!;
        page.Thing.Active = false;
        var end = new TaskCompletionSource<TrialResult?>();
        CustomSolverResult? result = null;
        var trial = TrialPlay.Build(data, level, end.SetResult, Solve);
        World.Current.Scenes.Active.Root.Add(trial);
        using var registration = stop.Register(Leave);
        ScreenTracker.Current.Leaving += OnLeaving;
        var hasLeft = await end.Task is null;
        ScreenTracker.Current.Leaving -= OnLeaving;
        page.Thing.Active = true;
        if (hasLeft || result is null) SolverManager.Instance.StopSolver();
        return result ?? new(level, tryNumber) { Failure = "The tester has left the level." };

        void Leave()
        {
            trial.Find<TrialPlay>()?.Leave(); // does nothing before the level has started
            trial.DestroyNow();
            end.TrySetResult(null);
        }

        void OnLeaving(ScreenHandler screen)
        {
            if (screen == page) Leave();
        }

        async Task Solve(CustomPlayGameController session) =>
            result = await handler.Watch(session, level, tryNumber, () => World.Current.Waits.NextFrame(), stop);
    }

    private static bool TryRead(byte[] file, out Dovudaz.BaseSerializer.LevelData data)
    {
        try
        {
            data = BinarySerializationManager.Read(file, new CustomGameInitializer());
            return true;
        }
        catch (InvalidDataException)
        {
            data = new();
            return false;
        }
    }
}
