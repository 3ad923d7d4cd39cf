using System.Text.Json;
using System.Web;
using Coppermere.Account;
using VelModule.SimpleJsonBase;
using VovUzorudid;

namespace Tarnwick;

/// <summary>
/// Where the makers mark single players, and write to them. It is asked when the game has started, and each time when the
/// player comes back to it.
/// </summary>
public static class ControlCenter
{
    private const string ProtocolVersion = "2.1";
    private const string Path = "/api/v1/profile?data=";
    private const int DefaultUserLevel = 1024;

    /// <summary>Gets each message, and decides when <see cref="ShowAlert"/> shows it: at once if null.</summary>
    public static Action<Msg>? OnMessageArrived { get => Here.OnMessageArrived; set => Here.OnMessageArrived = value; }

    private static State Here => GameLoop.Current.The<State>();

    public static void Initialize()
    {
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
            if (await TarnwickRequest.GetAsync(PlatformContext.ConfigurationTable.ControlCenterUrl + Path, question) is { Length: > 0 } answer) ParseControlCenterInfo(answer);
        }
        finally
        {
            here.IsAsking = false;
        }
    }

    /// <summary>For the links of testers. Those of all others could be anybody's.</summary>
    public static void OnDeepLink(string host, IReadOnlyDictionary<string, string> queryParams)
    {
        if (Profile.IsEnableCheat && int.TryParse(queryParams.GetValueOrDefault("UserLv"), out var level)) Profile.SetUserLv(level);
    }

    /// <summary>A gift comes once, however often it is sent.</summary>
    public static void OnFIRMessageReceived(FirebaseMessageArgs e)
    {
        var message = e.Data is { Count: > 0 } data
            ? new Msg(Get("idx") ?? "fbmessage", Get("title"), Get("desc"), Get("source"), Get("item"), Get("amount"))
            : new Msg("fbmessage", e.NotificationTitle, e.NotificationBody);
        if (message is { title.Length: > 0, desc.Length: > 0 } && !(message.HasGift && message.IsUsed)) InvokeMessageCallback(message);

        string? Get(string name) => data.GetValueOrDefault(name);
    }

    /// <summary>The player has a gift when he has read to the end, and not before.</summary>
    public static async Task ShowAlert(Msg message)
    {
        if (message.ReadGift() is { } gift)
        {
            var (title, text) = (HttpUtility.UrlDecode(message.title) ?? "", HttpUtility.UrlDecode(message.desc) ?? "");
            var hasRead = message.HasGift
                ? new Present(title, text, "OK", $"{gift.Name} x {message.amount}", gift.Rewards).Offer()
                : NativeInterface.ShowAlert(title, text, "OK");
            if (await hasRead) ServerGrant.Book([gift], gift.Key);
        }
        Here.OnTheirWay.Remove(message);
    }

    private static void ParseControlCenterInfo(string answer)
    {
        try
        {
            if (SimpleJsonConverter.Deserialize<Data>(answer) is not { } data) return;
            Profile.SetUserLv(data.userLv);
            foreach (var message in data.message ?? [])
                if ((message.HasGift || message.desc is { Length: > 0 }) && !message.IsUsed) InvokeMessageCallback(message);
        }
        catch (JsonException error)
        {
            Debugger.Error($"ControlCenter.ParseControlCenterInfo - JsonDeserializationException - {error.Message}");
        }
    }

    private static void InvokeMessageCallback(Msg message)
    {
        if (!Here.OnTheirWay.Add(message)) return;
        if (OnMessageArrived is { } show) show(message);
        else ShowAlert(message).Forget();
    }

    private sealed record Data(int userLv, IReadOnlyList<Msg>? message);

    private sealed class State
    {
        public Action<Msg>? OnMessageArrived { get; set; }
        public HashSet<Msg> OnTheirWay { get; } = []; // to the player, who may be busy when they come once more
        public bool IsAsking { get; set; }
    }
}
