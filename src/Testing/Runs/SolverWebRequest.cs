using System.Globalization;
using Tarnwick;
using VelModule.Network;
using VovUzorudid.AnalyticsBase;
using Settings = VelModule.ConfigurationSystem.Configuration;

namespace VelModule.Probeboard;

/// <summary>Report about one game of the solver, or about the whole run, for a server of the game's makers.</summary>
/// <param name="LevelIndex">Number of the level, or 0 for a report about the whole run.</param>
/// <param name="InitialMoveCount">Number of moves that the game allowed.</param>
/// <param name="Values">The game's table row.</param>
public sealed record SolverWebRequestParameter(
    string RunGroup, int LevelIndex, TimeSpan ExecutionTime, string EndResult, int InitialMoveCount = 0,
    int UsedMoveCount = 0, IReadOnlyList<string?>? Values = null)
{
    /// <summary>URL query with a leading question mark.</summary>
    internal string Query
    {
        get
        {
            (string Name, string? Value)[] fields =
            [
                ("AppId", PlatformContext.AppID), ("AppVersion", Platform.Version), (nameof(RunGroup), RunGroup), (nameof(LevelIndex), Text(LevelIndex)),
                (nameof(ExecutionTime), ExecutionTime.ToString("c", CultureInfo.InvariantCulture)), (nameof(EndResult), EndResult),
                (nameof(InitialMoveCount), Text(InitialMoveCount)), (nameof(UsedMoveCount), Text(UsedMoveCount)),
                .. (Values ?? []).Select((value, i) => ($"v{i + 1}", value)),
            ];
            return AnalyticsUtils.ConvertDict2UriQuery(Array.ConvertAll(
                fields, cell => KeyValuePair.Create(cell.Name, Uri.EscapeDataString(cell.Value ?? ""))));
        }
    }

    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}

/// <summary>Sends reports about a solver run to the makers' server, one after another. Does nothing if the settings contain no address.</summary>
public sealed class SolverWebRequest
{
    /// <summary>Settings key of the server's address.</summary>
    public const string LogUrlKey = "Solver_LogUrl";

    private const float Timeout = 5; // seconds

    private readonly string _logUrl = Settings.Current.Get(LogUrlKey, "");
    private readonly Queue<SolverWebRequestParameter> _waiting = [];
    private Task _sending = Task.CompletedTask;
    private bool _hasFailed; // stops sending after the first failure, so that a long run doesn't try again after every game

    public void SendLog(SolverWebRequestParameter parameter)
    {
        if (_logUrl.Length == 0 || _hasFailed) return;
        _waiting.Enqueue(parameter);
        if (_sending.IsCompleted) _sending = SendAll();
    }

    /// <summary>Waits until all reports are sent, up to the given time.</summary>
    /// <returns>Whether the server has received all reports.</returns>
    public async Task<bool> Finish(float seconds)
    {
        var end = GameLoop.Current.Clock.RealNow + seconds;
        while (!_sending.IsCompleted && GameLoop.Current.Clock.RealNow < end) await GameLoop.Current.Waits.NextFrame();
        return _sending.IsCompleted && !_hasFailed;
    }

    private async Task SendAll()
    {
        while (!_hasFailed && _waiting.TryDequeue(out var next))
        {
            var (error, _) = await WebRequestHelper.Get(_logUrl + next.Query, Timeout);
            _hasFailed = !error.IsOk;
            if (_hasFailed) Debugger.Error($"Cannot send the log of the solver run: {error.Text}");
        }
    }
}
