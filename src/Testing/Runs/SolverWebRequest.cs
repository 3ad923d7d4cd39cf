using System.Globalization;
using Tarnwick;
using VelModule.Network;
using VovUzorudid.AnalyticsBase;
using Settings = VelModule.ConfigurationSystem.Configuration;

namespace VelModule.Probeboard;

/// <summary>What a server of the makers is told of a game in a series, or of the series as a whole.</summary>
/// <param name="RunGroup">The name of the series.</param>
/// <param name="LevelIndex">0: all of them.</param>
/// <param name="ExecutionTime">How long it took.</param>
/// <param name="EndResult">How it ended.</param>
/// <param name="InitialMoveCount">Moves that there were.</param>
/// <param name="UsedMoveCount">Moves that were made.</param>
/// <param name="Values">The row in the table.</param>
public sealed record SolverWebRequestParameter(
    string RunGroup, int LevelIndex, TimeSpan ExecutionTime, string EndResult, int InitialMoveCount = 0,
    int UsedMoveCount = 0, IReadOnlyList<string?>? Values = null)
{
    /// <summary>Begins with a question mark.</summary>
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

/// <summary>Tells it, one game after another and beside the play. Nobody is told while the settings name no address.</summary>
public sealed class SolverWebRequest
{
    /// <summary>In the settings: of the log.</summary>
    public const string LogUrlKey = "Solver_LogUrl";

    private const float Patience = 5; // seconds

    private readonly string _logUrl = Settings.Current.Get(LogUrlKey, "");
    private readonly Queue<SolverWebRequestParameter> _waiting = [];
    private Task _sending = Task.CompletedTask;
    private bool _isDeaf; // what didn't arrive once isn't tried for each game of a night

    public void SendLog(SolverWebRequestParameter parameter)
    {
        if (_logUrl.Length == 0 || _isDeaf) return;
        _waiting.Enqueue(parameter);
        if (_sending.IsCompleted) _sending = SendAll();
    }

    /// <summary>Until all is told, or it takes too long.</summary>
    /// <returns>Whether the server has heard everything.</returns>
    public async Task<bool> Finish(float seconds)
    {
        var end = GameLoop.Current.Clock.RealNow + seconds;
        while (!_sending.IsCompleted && GameLoop.Current.Clock.RealNow < end) await GameLoop.Current.Waits.NextFrame();
        return _sending.IsCompleted && !_isDeaf;
    }

    private async Task SendAll()
    {
        while (!_isDeaf && _waiting.TryDequeue(out var next))
        {
            var (error, _) = await WebRequestHelper.Get(_logUrl + next.Query, Patience);
            _isDeaf = !error.IsOk;
            if (_isDeaf) Debugger.Error($"The log of the series can't be sent: {error.Text}");
        }
    }
}
