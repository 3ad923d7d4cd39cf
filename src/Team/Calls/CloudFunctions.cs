using System.Security.Cryptography;
using Google.FlatBuffers;
using VelModule.Network;
using VelModule.TeamRef.EntryProtocol;

namespace VelModule.TeamRef;

/// <summary>
/// Client for the functions of the team server. Each response may also contain the state of the star rush, the team chest and the team
/// rush; each state is passed to its listeners. Responses that can't be read are treated as network errors.
/// </summary>
public sealed class CloudFunctions
{
    private const float Timeout = 15; // seconds without receiving data

    public event Action<StarRushProtocol.StarRushState>? OnStarRushStateChanged;

    public event Action<StarRushProtocol.StarRushTable>? OnStarRushTableChanged;

    public event Action<TeamChestProtocol.TeamChestState>? OnTeamChestStateChanged;

    public event Action<TeamRushProtocol.TeamRushState>? OnTeamRushStateChanged;

    /// <summary>Raised when the server refuses a request or can't be reached.</summary>
    public event Action<ErrorCode>? OnError;

    /// <summary>Raised for each response. Passes its field TimeDiff unchanged, which is always 0 from our own server.</summary>
    public event Action<long>? OnTimeDiff;

    /// <summary>Raised for each response, after all other events. Passes the complete response.</summary>
    public event Action<EntryResp>? OnResponse;

    public static CloudFunctions Instance => GameLoop.Current.GetSingleton<CloudFunctions>();

    /// <summary>Address of the server. Set by the code that starts the client.</summary>
    public string Url { get; set; } = "";

    /// <summary>Name of a test database. Empty for the real one.</summary>
    public string TestDBName { get; set; } = "";

    /// <param name="data">Request message for the function.</param>
    /// <param name="preCallback">Called with the result, after <see cref="OnError"/> and <see cref="OnTimeDiff"/>, but before all other events.</param>
    /// <returns>The result of the request, the function's error code, and its response message, if there is one.</returns>
    public async Task<(WebRequestError Error, ErrorCode Code, byte[]? Data)> Send(
        string api, byte[] data, Action<WebRequestError, ErrorCode, byte[]?>? preCallback = null)
    {
        Debugger.Verbose($"--- cloud functions {api} send data ---"); // the content and the player's id aren't logged, because they are private
        var user = UserIdManager.Instance;
        var (error, text) = await WebRequestHelper.Post(Url, Envelope.Seal(user.IsUserIdConfirmed ? user.UserId : null, TestDBName, api, data), Timeout);
        var response = error.IsOk && !string.IsNullOrWhiteSpace(text) ? Response.Read(text) : null;
        var code = response?.Error ?? ErrorCode.NetworkError;
        Debugger.Verbose($"--- cloud functions {api} resp data --- {code}");
        if (code != ErrorCode.None) OnError?.Invoke(code);
        if (response is not null) OnTimeDiff?.Invoke(response.TimeDiff);
        preCallback?.Invoke(error, code, response?.Data);
        if (response is not null) RaiseEvents(response);
        return (error, code, response?.Data);
    }

    private void RaiseEvents(Response response)
    {
        if (response.StarRushState is { } starRush) OnStarRushStateChanged?.Invoke(starRush);
        if (response.StarRushTable is { } table) OnStarRushTableChanged?.Invoke(table);
        if (response.TeamChestState is { } teamChest) OnTeamChestStateChanged?.Invoke(teamChest);
        if (response.TeamRushState is { } teamRush) OnTeamRushStateChanged?.Invoke(teamRush);
        OnResponse?.Invoke(response.Whole);
    }

    /// <summary>All messages of a response. They are decoded before any event is raised.</summary>
    private sealed record Response(
        EntryResp Whole,
        ErrorCode Error,
        byte[]? Data,
        StarRushProtocol.StarRushState? StarRushState,
        StarRushProtocol.StarRushTable? StarRushTable,
        TeamChestProtocol.TeamChestState? TeamChestState,
        TeamRushProtocol.TeamRushState? TeamRushState,
        long TimeDiff)
    {
        public static Response? Read(string text)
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
                Debugger.Error($"Cannot read the response of the team server: {error.GetType().Name}");
                return null;
            }
        }

        private static T? Open<T>(byte[]? message, Func<ByteBuffer, T> open) where T : struct => message is { Length: > 0 } ? open(new(message)) : null;
    }
}
