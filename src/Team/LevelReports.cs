using VelModule.TeamRef.EntryProtocol;

namespace VelModule.TeamRef;

/// <summary>Reports of won levels to the team events. Reports that can't be sent are stored until there is a connection.</summary>
public sealed class LevelReports : ILevelListener
{
    private const string PendingKey = "TEAM_WAITING_LEVELS"; // won levels that the server doesn't know yet, with their stars, such as "12:3 13:2"

    private bool _isSending;

    public LevelReports() => TeamDBController.Instance.OnConnectionChanged.AddListener(_ => Send().Forget());

    private static IEnumerable<string> Pending
    {
        get => Preferences.Current.GetString(PendingKey).Split(' ', StringSplitOptions.RemoveEmptyEntries);
        set => PreferenceSaver.Set(PendingKey, string.Join(' ', value));
    }

    void ILevelListener.OnLevelEnded(LevelResult result)
    {
        if (result.EndReason == GameEndReason.WIN) Add(result);
    }

    void ILevelListener.OnFinalScoreSet(LevelResult result, int before)
    {
        if (result.Stars > before) Add(result);
    }

    private void Add(LevelResult result)
    {
        Pending = Pending.Append($"{result.Level}:{result.Stars}");
        Send().Forget();
    }

    private async Task Send()
    {
        if (_isSending || TeamDBController.Instance.InitState != TeamDBController.InitializeState.Initialized) return;
        _isSending = true;
        try
        {
            while (Pending.FirstOrDefault() is { } report)
            {
                var numbers = report.Split(':').Select(number => int.TryParse(number, out var value) ? value : 0).ToArray();
                if (!await Retry.Run(async () => await Send(numbers[0], numbers[^1]) != ErrorCode.NetworkError)) break;
                Pending = Pending.Where(other => other != report);
            }
        }
        finally
        {
            _isSending = false;
        }
    }

    private static Task<ErrorCode> Send(int level, int stars) =>
        CommonAPI.RequestClearStage(TeamDBController.Instance.MyData.UId, PlayerInfo.HighestClearedLevelIndex + 1, level, stars);
}
