using System.Security.Cryptography;
using Google.FlatBuffers;
using VelModule.Network;
using VelModule.TeamRef.EntryProtocol;

namespace VelModule.TeamRef;

/// <summary>
/// Asks the functions of the teams' server. Beside what was asked for, each answer may tell how the three events of teams stand;
/// whoever follows them hears it from here. An answer that makes no sense is none.
/// </summary>
public sealed class CloudFunctions
{
    private const float Patience = 15; // seconds without news

    public event Action<StarRushProtocol.StarRushState>? OnStarRushStateChanged;

    public event Action<StarRushProtocol.StarRushTable>? OnStarRushTableChanged;

    public event Action<TeamChestProtocol.TeamChestState>? OnTeamChestStateChanged;

    public event Action<TeamRushProtocol.TeamRushState>? OnTeamRushStateChanged;

    /// <summary>Whatever was asked, the server has refused it or can't be reached.</summary>
    public event Action<ErrorCode>? OnError;

    /// <summary>Hears with each answer how far the clocks are apart, as the server reckons.</summary>
    public event Action<long>? OnTimeDiff;

    /// <summary>Hears each answer as a whole, after all others.</summary>
    public event Action<EntryResp>? OnAnswer;

    public static CloudFunctions Instance => GameLoop.Current.The<CloudFunctions>();

    /// <summary>The server's address. Who starts the client gives it.</summary>
    public string Url { get; set; } = "";

    /// <summary>The name of a database for trying things out; empty for that of the players.</summary>
    public string TestDBName { get; set; } = "";

    /// <param name="api">The function's name.</param>
    /// <param name="data">The message that it expects.</param>
    /// <param name="preCallback">Hears the outcome before anybody hears of the events.</param>
    /// <returns>How the request ended, what the function says, and its message, if it sends one.</returns>
    public async Task<(WebRequestError Error, ErrorCode Code, byte[]? Data)> Send(
        string api, byte[] data, Action<WebRequestError, ErrorCode, byte[]?>? preCallback = null)
    {
        Debugger.Verbose($"--- cloud functions {api} send data ---"); // neither what is said nor who says it
        var user = UserIdManager.Instance;
        var (error, text) = await WebRequestHelper.Post(Url, Envelope.Seal(user.IsUserIdConfirmed ? user.UserId : null, TestDBName, api, data), Patience);
        var answer = error.IsOk && !string.IsNullOrWhiteSpace(text) ? Answer.Read(text) : null;
        var code = answer?.Error ?? ErrorCode.NetworkError;
        Debugger.Verbose($"--- cloud functions {api} resp data --- {code}");
        if (code != ErrorCode.None) OnError?.Invoke(code);
        if (answer is not null) OnTimeDiff?.Invoke(answer.TimeDiff);
        preCallback?.Invoke(error, code, answer?.Data);
        if (answer is not null) Tell(answer);
        return (error, code, answer?.Data);
    }

    private void Tell(Answer answer)
    {
        if (answer.StarRushState is { } starRush) OnStarRushStateChanged?.Invoke(starRush);
        if (answer.StarRushTable is { } table) OnStarRushTableChanged?.Invoke(table);
        if (answer.TeamChestState is { } teamChest) OnTeamChestStateChanged?.Invoke(teamChest);
        if (answer.TeamRushState is { } teamRush) OnTeamRushStateChanged?.Invoke(teamRush);
        OnAnswer?.Invoke(answer.Whole);
    }

    /// <summary>Read as a whole before anybody hears of it.</summary>
    private sealed record Answer(
        EntryResp Whole,
        ErrorCode Error,
        byte[]? Data,
        StarRushProtocol.StarRushState? StarRushState,
        StarRushProtocol.StarRushTable? StarRushTable,
        TeamChestProtocol.TeamChestState? TeamChestState,
        TeamRushProtocol.TeamRushState? TeamRushState,
        long TimeDiff)
    {
        public static Answer? Read(string text)
        {
            try
            {
                var envelope = Envelope.Open(text);
                return new(
                    envelope,
                    envelope.Error,
                    envelope.GetDataArray(),
                    Open(envelope.GetCurrStarRushStateArray(), StarRushProtocol.StarRushState.GetRootAsStarRushState),
                    Open(envelope.GetUserStarRushTableArray(), StarRushProtocol.StarRushTable.GetRootAsStarRushTable),
                    Open(envelope.GetTeamChestStateArray(), TeamChestProtocol.TeamChestState.GetRootAsTeamChestState),
                    Open(envelope.GetTeamRushStateArray(), TeamRushProtocol.TeamRushState.GetRootAsTeamRushState),
                    envelope.TimeDiff);
            }
            catch (Exception error) when (error is FormatException or CryptographicException or ArgumentException)
            {
                Debugger.Error($"The server of teams has sent what can't be read: {error.GetType().Name}");
                return null;
            }
        }

        private static T? Open<T>(byte[]? message, Func<ByteBuffer, T> open) where T : struct => message is { Length: > 0 } ? open(new(message)) : null;
    }
}
