using System.Diagnostics;
using VelModule.Utility;
using VovUzorudid.AnalyticsBase;
using Debugger = VovUzorudid.Diagnostics.Debugger;

namespace Tarnwick;

public static class AsyncUtility
{
    /// <summary>Runs actions one after another. Exceptions are logged, and the next action follows.</summary>
    /// <param name="logName">Name of the whole sequence for the log.</param>
    /// <param name="action">Runs one step, and reports its progress from 0 to 1.</param>
    /// <param name="progress">Gets the progress of the whole sequence.</param>
    /// <param name="longTaskTime">Seconds without a frame after which one is drawn before the next action.</param>
    public static async Task RunActions<T>(
        string logName, IEnumerable<T> subjects, Func<T, IProgress<float>, Task> action, IProgress<float>? progress = null, float longTaskTime = 0.1f)
        where T : class
    {
        var steps = subjects.ToArray();
        var (frame, total) = (Stopwatch.StartNew(), Stopwatch.StartNew());
        for (var i = 0; i < steps.Length; i++)
        {
            if (i > 0 && frame.Elapsed.TotalSeconds > longTaskTime)
            {
                Debugger.Verbose($"RunActions: {logName}: {i}: overtime: {frame.Elapsed}");
                await GameLoop.Current.Waits.NextFrame();
                frame.Restart();
            }

            var (subject, stepProgress) = (steps[i], new StepProgress(progress, i, steps.Length));
            var name = $"{logName}: {NameOf(subject)}";
            using var tracker = new ANRLoggingTimeTracker(name) { WarningLogged = text => AnalyticsHelper.LogEvent("custom_assert", text) };
            await Guarded.Call(name, _ => action(subject, stepProgress));
            stepProgress.Report(1);
            Debugger.Verbose($"RunActions: {name}: END {i}: Elapsed: {tracker.TotalElapsedTime} ms, Total: {total.Elapsed}");
        }
    }

    private static string NameOf(object subject) => subject is Delegate call
        ? $"{call.Method.DeclaringType?.Name}.{call.Method.Name}"
        : subject.GetType().Name;

    private sealed class StepProgress(IProgress<float>? total, int index, int count) : IProgress<float>
    {
        public void Report(float value) => total?.Report((index + value) / count);
    }
}
