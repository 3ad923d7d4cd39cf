using System.Globalization;
using System.Reflection;

namespace Tarnwick;

/// <summary>Starts services such as analytics and the server time, stores the player's consent, and notices when the player returns to the game.</summary>
public static partial class Platform
{
    private const float ListenerTimeout = 5; // seconds that the start of the game waits for each listener

    /// <summary>Raised at the start of the game, to start services that need a server.</summary>
    public static event Action InitBAAS
    {
        add => Current.InitBaas += value;
        remove => Current.InitBaas -= value;
    }

    /// <summary>Called when all services have started. The game's first page waits for the listeners, but only for a limited time.</summary>
    public static event Func<IProgress<float>, Task> OnCompleteInitialize
    {
        add => Current.OnCompleteInitialize.Add(value);
        remove => Current.OnCompleteInitialize.Remove(value);
    }

    /// <summary>Raised when the player returns to the paused game, but not from a page that the game opened itself.</summary>
    public static event Action OnEnterFromApplicationPause
    {
        add => Current.OnEnterFromApplicationPause += value;
        remove => Current.OnEnterFromApplicationPause -= value;
    }

    public static bool IsInitialized => Current.IsInitialized;

    /// <summary>In the form "24.0101.00".</summary>
    public static string Version { get; } =
        typeof(Platform).Assembly.GetCustomAttribute<AssemblyInformationalVersionAttribute>()?.InformationalVersion ?? "";

    private static State Current => GameLoop.Current.GetSingleton<State>();

    /// <summary>Starts all services in order. A failing service doesn't stop the game from starting.</summary>
    public static async Task InitAsync(IProgress<float>? progress = null)
    {
        Func<IProgress<float>, Task>[] steps =
        [
            PreventInvalidCalendarException, Profile.Init, InitConsent, InvokeInitBaas, Module.InitAsync, InvokeOnCompleteInitializeAsync,
        ];
        await AsyncUtility.RunActions("Platform.InitAsync", steps, (step, stepProgress) => step(stepProgress), progress);
        Current.IsInitialized = true;
    }

    /// <summary>Called when the game itself opens another program, so that the next return doesn't raise <see cref="OnEnterFromApplicationPause"/>.</summary>
    /// <param name="name">Name of the page or program, for the log.</param>
    public static void SetRecoverPoint(string name)
    {
        Debugger.Assert(name.Length > 0, "Platform.SetRecoverPoint is null or empty");
        Debugger.Verbose($"The player leaves the game for a while: {name}");
        PlatformContext.Instance.RecoverPoint = name;
    }

    internal static void InvokeOnEnterFromApplicationPause() => Guarded.Raise(Current.OnEnterFromApplicationPause);

    /// <summary>Calls the listeners of <see cref="OnCompleteInitialize"/> without waiting for them.</summary>
    public static void InvokeOnCompleteInitialize()
    {
        foreach (var listener in Current.OnCompleteInitialize.ToArray()) Guarded.Call(listener, call => call(new Progress<float>()).Forget());
    }

    /// <summary>Sends a message to all game objects that handle it.</summary>
    public static void BroadcastMessage(string name, object? argument = null) => Current.Broadcast(name, argument);

    /// <summary>Sets the callback that passes messages on to the game objects.</summary>
    public static void SetBroadcast(Action<string, object?> broadcast) => Current.Broadcast = broadcast;

    // Creates the calendar of the player's country. Otherwise dates can't be parsed in countries with a calendar of their own.
    private static Task PreventInvalidCalendarException(IProgress<float> progress)
    {
        _ = CultureInfo.CurrentCulture.Name switch
        {
            "ar-SA" or "ar" => new UmAlQuraCalendar(),
            "th-TH" or "th" => new ThaiBuddhistCalendar(),
            "ps-AF" or "ps" => new HijriCalendar(),
            _ => (Calendar?)null,
        };
        return Task.CompletedTask;
    }

    private static Task InitConsent(IProgress<float> progress)
    {
        InitConsent();
        return Task.CompletedTask;
    }

    private static Task InvokeInitBaas(IProgress<float> progress)
    {
        Guarded.Raise(Current.InitBaas);
        return Task.CompletedTask;
    }

    private static Task InvokeOnCompleteInitializeAsync(IProgress<float> progress) =>
        AsyncUtility.RunActions(nameof(OnCompleteInitialize), Current.OnCompleteInitialize, AwaitListener, progress);

    private static async Task AwaitListener(Func<IProgress<float>, Task> listener, IProgress<float> progress)
    {
        var work = listener(progress);
        work.Forget();
        if (await Task.WhenAny(work, GameLoop.Current.Waits.RealSeconds(ListenerTimeout)) != work)
            Debugger.Error($"{listener.Method.Name} takes longer than {ListenerTimeout} s; the game starts without it.");
    }

    private sealed class State
    {
        public Action<CONSENT, bool>? OnChangeConsentAgree { get; set; }
        public Action? OnEnterFromApplicationPause { get; set; }
        public Action? InitBaas { get; set; }
        public Action<bool>? AttAgree { get; set; }
        public Action? OnShowPushPermission { get; set; }
        public Action<string, object?> Broadcast { get; set; } = (_, _) => { };
        public List<Func<IProgress<float>, Task>> OnCompleteInitialize { get; } = [];
        public bool IsInitialized { get; set; }
    }
}
