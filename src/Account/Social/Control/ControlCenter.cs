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
/// Where the makers mark single players, and write to them. It is asked when the game has started, and each time when the
/// player comes back to it.
/// </summary>
public static class ControlCenter
{
    /// <summary>Where it hears that a player has read what the makers want to know about.</summary>
    internal const string AckPath = "/api/v1/ack";

    private const string ProtocolVersion = "2.1";
    private const string Path = "/api/v1/profile?data=";
    private const string WaitingKey = "CONTROL_CENTER_WAITING";
    private const int DefaultUserLevel = 1024;

    /// <summary>Gets each message, and decides when <see cref="ShowAlert"/> shows it: at once if null.</summary>
    public static Action<Msg>? OnMessageArrived { get => Here.OnMessageArrived; set => Here.OnMessageArrived = value; }

    /// <summary>Gifts that were sent once, and that the player hasn't seen yet. They outlive the game.</summary>
    private static Msg[] Waiting
    {
        get => SerializeHelper.LoadJson<Msg[]>(WaitingKey) ?? [];
        set
        {
            SerializeHelper.SaveJson(WaitingKey, value);
            Preferences.Current.Save();
        }
    }

    private static State Here => GameLoop.Current.The<State>();

    public static void Initialize()
    {
        foreach (var message in Waiting) InvokeMessageCallback(message);
        Platform.OnCompleteInitialize += _ =>
        {
            GetControlCenterInfo().Forget(); // the player doesn't wait for it
            return Task.CompletedTask;
        };
        Platform.OnEnterFromApplicationPause += () => GetControlCenterInfo().Forget();
        FirebaseInitializer.OnMessageReceived += OnFIRMessageReceived;
    }

    public static async Task GetControlCenterInfo()
    {
        var here = Here;
        if (here.IsAsking) return;
        if (Platform.IsNeedTargetingAdsAgree())
        {
            Profile.SetUserLv(DefaultUserLevel); // the law protects these players: nobody is told of them
            return;
        }
        here.IsAsking = true;
        try
        {
            var question = new Dictionary<string, string> { ["protocolVer"] = ProtocolVersion, ["vid"] = Profile.VID };
            if (await TarnwickRequest.GetAsync(PlatformContext.ConfigurationTable.ControlCenterUrl + Path, question) is { Length: > 0 } answer)
                ParseControlCenterInfo(answer);
        }
        finally
        {
            here.IsAsking = false;
        }
    }

    /// <summary>Follows the links of testers. Those of all others could be anybody's.</summary>
    public static void OnDeepLink(string host, IReadOnlyDictionary<string, string> queryParams)
    {
        if (Profile.IsEnableCheat && int.TryParse(queryParams.GetValueOrDefault("UserLv"), out var level)) Profile.SetUserLv(level);
    }

    /// <summary>A gift comes once, however often it is sent. Without an idx it can't be told from others: then each one counts.</summary>
    public static void OnFIRMessageReceived(FirebaseMessageArgs e)
    {
        var message = e.Data is { Count: > 0 } data
            ? new Msg(Get("idx") ?? Msg.SharedIdx, Get("title"), Get("desc"), Get("source"), Get("item"), Get("amount"), url: Get("url"))
            : new Msg(Msg.SharedIdx, e.NotificationTitle, e.NotificationBody);
        if (message is not { title.Length: > 0, desc.Length: > 0 } || (message.HasGift && message.IsUsed)) return;
        if (message.HasGift && !Here.OnTheirWay.Contains(message)) Waiting = [.. Waiting, message];
        InvokeMessageCallback(message);

        string? Get(string name) => data.GetValueOrDefault(name);
    }

    /// <summary>The player has a gift when he has seen it, and not before.</summary>
    public static async Task ShowAlert(Msg message)
    {
        var gift = message.ReadGift() is { } found && await IsRead(message, found) ? found : null;
        Here.OnTheirWay.Remove(message);
        var waiting = Waiting.ToList();
        if (waiting.Remove(message)) Waiting = [.. waiting];
        if (gift is null) return;
        Debugger.Verbose($"ControlCenter::UseMessage - {message}");
        ServerGrant.Book([gift], gift.Key); // stores all of it at once
        if (message.needAck == "1") Acknowledge(message).Forget();
    }

    /// <summary>However a gift is closed, it has been seen. News that are closed without an answer come again.</summary>
    private static async Task<bool> IsRead(Msg message, ServerGrant gift)
    {
        var (title, text) = (HttpUtility.UrlDecode(message.title) ?? "", HttpUtility.UrlDecode(message.desc) ?? "");
        if (!message.HasGift) return await NativeInterface.ShowAlert(title, text, "OK");
        await new Present(title, text, "OK", $"{gift.Name} x {message.amount}", gift.Rewards).Offer();
        return true;
    }

    /// <summary>The makers hear that somebody has read it, and not who.</summary>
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
            foreach (var message in SimpleJsonConverter.DeserializeEach<Msg>(data.message).Select(Name))
                if ((message.HasGift || message.desc is { Length: > 0 }) && !message.IsUsed) InvokeMessageCallback(message);
        }
        catch (JsonException error)
        {
            Debugger.Error($"ControlCenter.ParseControlCenterInfo - JsonDeserializationException - {error.Message}");
        }
    }

    /// <summary>It comes with each answer. If the makers have forgotten its idx, it is known by what it says.</summary>
    private static Msg Name(Msg message) =>
        message.HasOwnIdx ? message : message with { idx = Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes($"{message}")), 0, 8) };

    private static void InvokeMessageCallback(Msg message)
    {
        if (message.HasOwnIdx && !Here.OnTheirWay.Add(message)) return;
        if (OnMessageArrived is { } show) show(message);
        else ShowAlert(message).Forget();
    }

    private sealed record Data(int? userLv, IReadOnlyList<JsonElement>? message);

    private sealed class State
    {
        public Action<Msg>? OnMessageArrived { get; set; }
        public HashSet<Msg> OnTheirWay { get; } = []; // to the player, who may be busy when they come once more
        public bool IsAsking { get; set; }
    }
}
