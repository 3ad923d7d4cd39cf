using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Web;
using Coppermere.Account;
using Utility;
using VelModule.SimpleJsonBase;
using VovUzorudid;

namespace Tarnwick;

/// <summary>
/// Loads messages for the player from the server, and the user level, which tells whether the player is a tester. Does this at the start, and
/// each time the player returns to the game.
/// </summary>
public static class ControlCenter
{
    /// <summary>Path for reporting that a player has read a message.</summary>
    internal const string AckPath = "/api/v1/ack";

    private const string ProtocolVersion = "2.1";
    private const string Path = "/api/v1/profile?data=";
    private const string WaitingKey = "CONTROL_CENTER_WAITING";
    private const int DefaultUserLevel = 1024;

    /// <summary>Receives each message and decides when to pass it to <see cref="ShowAlert"/>. If null, messages are shown at once.</summary>
    public static Action<Msg>? OnMessageArrived { get => Current.OnMessageArrived; set => Current.OnMessageArrived = value; }

    /// <summary>Gifts from push messages that the player hasn't seen yet. Stored, because the server sends them only once.</summary>
    private static Msg[] Waiting
    {
        get => SerializeHelper.LoadJson<Msg[]>(WaitingKey) ?? [];
        set
        {
            SerializeHelper.SaveJson(WaitingKey, value);
            Preferences.Current.Save();
        }
    }

    private static State Current => GameLoop.Current.GetSingleton<State>();

    public static void Initialize()
    {
        foreach (var message in Waiting) InvokeMessageCallback(message);
        Platform.OnCompleteInitialize += _ =>
        {
            GetControlCenterInfo().Forget(); // runs in the background, so that the game's start doesn't wait for the server
            return Task.CompletedTask;
        };
        Platform.OnEnterFromApplicationPause += () => GetControlCenterInfo().Forget();
        FirebaseInitializer.OnMessageReceived += OnFIRMessageReceived;
    }

    public static async Task GetControlCenterInfo()
    {
        var state = Current;
        if (state.IsRequesting) return;
        if (Platform.IsNeedTargetingAdsAgree())
        {
            Profile.SetUserLv(DefaultUserLevel); // privacy laws apply to these players, so the server isn't called
            return;
        }
        state.IsRequesting = true;
        try
        {
            var request = new Dictionary<string, string> { ["protocolVer"] = ProtocolVersion, ["vid"] = Profile.VID };
            if (await TarnwickRequest.GetAsync(PlatformContext.ConfigurationTable.ControlCenterUrl + Path, request) is { Length: > 0 } answer)
                ParseControlCenterInfo(answer);
        }
        finally
        {
            state.IsRequesting = false;
        }
    }

    /// <summary>Sets the user level from a deep link. Ignores the link unless the player is a tester already, because anybody could have sent it.</summary>
    public static void OnDeepLink(string host, IReadOnlyDictionary<string, string> queryParams)
    {
        if (Profile.IsEnableCheat && int.TryParse(queryParams.GetValueOrDefault("UserLv"), out var level)) Profile.SetUserLv(level);
    }

    /// <summary>Handles a push message. The player gets each gift only once, unless the message has no idx by which it could be recognized.</summary>
    public static void OnFIRMessageReceived(FirebaseMessageArgs e)
    {
        var message = e.Data is { Count: > 0 } data
            ? new Msg(Get("idx") ?? Msg.SharedIdx, Get("title"), Get("desc"), Get("source"), Get("item"), Get("amount"), url: Get("url"))
            : new Msg(Msg.SharedIdx, e.NotificationTitle, e.NotificationBody);
        if (message is not { title.Length: > 0, desc.Length: > 0 } || (message.HasGift && message.IsUsed)) return;
        if (message.HasGift && !Current.Pending.Contains(message)) Waiting = [.. Waiting, message];
        InvokeMessageCallback(message);

        string? Get(string name) => data.GetValueOrDefault(name);
    }

    /// <summary>Shows a message. The player receives its gift only after having seen it.</summary>
    public static async Task ShowAlert(Msg message)
    {
        // The player may have read the message on another device, whose game was loaded while the message was waiting here.
        var gift = !message.IsUsed && message.ReadGift() is { } found && await IsRead(message, found) ? found : null;
        Current.Pending.Remove(message);
        var waiting = Waiting.ToList();
        if (waiting.Remove(message)) Waiting = [.. waiting];
        if (gift is null) return;
        Debugger.Verbose($"ControlCenter::UseMessage - {message}");
        ServerGrant.Book([gift], gift.Key); // Book also writes to the disk that the message is no longer waiting
        if (message.needAck == "1") Acknowledge(message).Forget();
    }

    /// <summary>Shows a message and returns whether it was read. A message without a gift only counts as read if the player presses OK.</summary>
    private static async Task<bool> IsRead(Msg message, ServerGrant gift)
    {
        var (title, text) = (HttpUtility.UrlDecode(message.title) ?? "", HttpUtility.UrlDecode(message.desc) ?? "");
        if (!message.HasGift) return await NativeInterface.ShowAlert(title, text, "OK");
        await new Present(title, text, "OK", $"{gift.Name} x {message.amount}", gift.Rewards).Offer();
        return true;
    }

    /// <summary>Reports anonymously that a message was read.</summary>
    private static async Task Acknowledge(Msg message)
    {
        if (Platform.IsNeedTargetingAdsAgree()) return;
        var answer = new Dictionary<string, string> { ["protocolVer"] = ProtocolVersion, ["idx"] = message.idx ?? "" };
        await TarnwickRequest.GetAsync($"{PlatformContext.ConfigurationTable.ControlCenterUrl}{AckPath}?data=", answer);
    }

    private static void ParseControlCenterInfo(string answer)
    {
        try
        {
            if (SimpleJsonConverter.Deserialize<Data>(answer) is not { } data) return;
            Profile.SetUserLv(data.userLv ?? DefaultUserLevel);
            foreach (var message in SimpleJsonConverter.DeserializeEach<Msg>(data.message).Select(WithIdx))
                if ((message.HasGift || message.desc is { Length: > 0 }) && !message.IsUsed) InvokeMessageCallback(message);
        }
        catch (JsonException error)
        {
            Debugger.Error($"ControlCenter.ParseControlCenterInfo - JsonDeserializationException - {error.Message}");
        }
    }

    /// <summary>Messages without their own idx get a hash of their content instead, because the server repeats them in every response.</summary>
    private static Msg WithIdx(Msg message) =>
        message.HasOwnIdx ? message : message with { idx = Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes($"{message}")), 0, 8) };

    private static void InvokeMessageCallback(Msg message)
    {
        if (message.HasOwnIdx && !Current.Pending.Add(message)) return;
        if (OnMessageArrived is { } show) show(message);
        else ShowAlert(message).Forget();
    }

    private sealed record Data(int? userLv, IReadOnlyList<JsonElement>? message);

    private sealed class State
    {
        public Action<Msg>? OnMessageArrived { get; set; }
        public HashSet<Msg> Pending { get; } = []; // messages that haven't been shown yet, and that the server may repeat until then
        public bool IsRequesting { get; set; }
    }
}
