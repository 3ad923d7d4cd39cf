using VelModule.TeamRef.EntryProtocol;

namespace VelModule.TeamRef;

/// <summary>Tells the events of teams which levels the player wins. What nobody hears is kept, and told again when there is a connection.</summary>
public sealed class LevelReports : ILevelListener
{
    private const string WaitingKey = "TEAM_WAITING_LEVELS"; // such as "12:3 13:2", with their stars

    private bool _isTelling;

    public LevelReports() => TeamDBController.Instance.OnConnectionChanged.AddListener(_ => Tell().Forget());

    private static IEnumerable<string> Waiting
    {
        get => Preferences.Current.GetString(WaitingKey).Split(' ', StringSplitOptions.RemoveEmptyEntries);
        set => Remember.Set(WaitingKey, string.Join(' ', value));
    }

    void ILevelListener.OnLevelEnded(LevelResult result)
    {
        if (result.EndReason == GameEndReason.WIN) Add(result);
    }

    void ILevelListener.OnLevelRated(LevelResult result, int before)
    {
        if (result.Stars > before) Add(result);
    }

    private void Add(LevelResult result)
    {
        Waiting = Waiting.Append($"{result.Level}:{result.Stars}");
        Tell().Forget();
    }

    private async Task Tell()
    {
        if (_isTelling || TeamDBController.Instance.InitState != TeamDBController.InitializeState.Initialized) return;
        _isTelling = true;
        while (Waiting.FirstOrDefault() is { } report)
        {
            var numbers = report.Split(':').Select(number => int.TryParse(number, out var value) ? value : 0).ToArray();
            if (!await Retry.Run(async () => await Tell(numbers[0], numbers[^1]) != ErrorCode.NetworkError)) break;
            Waiting = Waiting.Where(other => other != report);
        }
        _isTelling = false;
    }

    private static Task<ErrorCode> Tell(int level, int stars) =>
        CommonAPI.RequestClearStage(TeamDBController.Instance.MyData.UId, PlayerInfo.HighestClearedLevelIndex + 1, level, stars);
}
