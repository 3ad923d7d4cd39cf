using System.Globalization;
using System.Reflection;

namespace Tarnwick;

/// <summary>What the services have in common: how they start, what the player has agreed to, and when he comes back.</summary>
public static partial class Platform
{
    private const float Patience = 5; // seconds that one listener may take: the player is waiting

    /// <summary>The first call to those that speak with servers.</summary>
    public static event Action InitBAAS
    {
        add => Here.InitBaas += value;
        remove => Here.InitBaas -= value;
    }

    /// <summary>All services have started. The first page waits until each listener is done.</summary>
    public static event Func<IProgress<float>, Task> OnCompleteInitialize
    {
        add => Here.OnCompleteInitialize.Add(value);
        remove => Here.OnCompleteInitialize.Remove(value);
    }

    /// <summary>The player is back after he had put the game aside.</summary>
    public static event Action OnEnterFromApplicationPause
    {
        add => Here.OnEnterFromApplicationPause += value;
        remove => Here.OnEnterFromApplicationPause -= value;
    }

    public static bool IsInitialized => Here.IsInitialized;

    /// <summary>In the form of "24.0101.00".</summary>
    public static string Version { get; } =
        typeof(Platform).Assembly.GetCustomAttribute<AssemblyInformationalVersionAttribute>()?.InformationalVersion ?? "";

    private static State Here => GameLoop.Current.The<State>();

    /// <summary>Starts all services, each with the ones before it in place. None can keep the game from starting.</summary>
    public static async Task InitAsync(IProgress<float>? progress = null)
    {
        Func<IProgress<float>, Task>[] steps =
        [
            PreventInvalidCalendarException, Profile.Init, InitConsent, InvokeInitBaas, Module.InitAsync, InvokeOnCompleteInitializeAsync,
        ];
        await AsyncUtility.RunActions("Platform.InitAsync", steps, (step, share) => step(share), progress);
        Here.IsInitialized = true;
    }

    /// <summary>The game itself leads the player away, to a page in his browser or the like. His next return tells nobody anything new.</summary>
    /// <param name="name">The place where he goes, for the log.</param>
    public static void SetRecoverPoint(string name)
    {
        Debugger.Assert(name.Length > 0, "Platform.SetRecoverPoint is null or empty");
        Debugger.Verbose($"The player is sent away: {name}");
        PlatformContext.Instance.RecoverPoint = name;
    }

    internal static void InvokeOnEnterFromApplicationPause() => Guarded.Raise(Here.OnEnterFromApplicationPause);

    /// <summary>Starts all that waits for the services, and waits for none of it.</summary>
    public static void InvokeOnCompleteInitialize()
    {
        foreach (var listener in Here.OnCompleteInitialize.ToArray()) Guarded.Call(listener, call => call(new Progress<float>()).Forget());
    }

    /// <summary>Whatever is on the stage and listens to messages hears it.</summary>
    public static void BroadcastMessage(string name, object? argument = null) => Here.Broadcast(name, argument);

    /// <summary>Says how the stage is reached.</summary>
    public static void SetBroadcast(Action<string, object?> broadcast) => Here.Broadcast = broadcast;

    // Dates of a country that counts its years in another way can be read only once its calendar is there.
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
        Guarded.Raise(Here.InitBaas);
        return Task.CompletedTask;
    }

    private static Task InvokeOnCompleteInitializeAsync(IProgress<float> progress) =>
        AsyncUtility.RunActions(nameof(OnCompleteInitialize), Here.OnCompleteInitialize, AwaitListener, progress);

    private static async Task AwaitListener(Func<IProgress<float>, Task> listener, IProgress<float> progress)
    {
        var work = listener(progress);
        work.Forget();
        if (await Task.WhenAny(work, GameLoop.Current.Waits.RealSeconds(Patience)) != work)
            Debugger.Error($"{listener.Method.Name} takes longer than {Patience} s; the game starts without it.");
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
