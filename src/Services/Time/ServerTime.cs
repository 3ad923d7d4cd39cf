using System.Diagnostics;
using System.Globalization;
using Tarnwick;
using VelModule.Network;
using VelModule.Thornback;
using VovUzorudid.Core;

namespace VelModule.TimeUtility;

/// <summary>
/// The time as a server tells it. Between two answers it goes on by itself, whatever happens to the device's clock; after a
/// sleep of the device, or when somebody sets its clock, the server is asked again.
/// </summary>
[SendInterface(typeof(IModuleContext), order: 0)]
public sealed class ServerTime : IModuleContext
{
    /// <summary>Of the server's answer, in universal time.</summary>
    private const string Format = "yyyyMMddHHmmss";

    private const float Patience = 5; // seconds for an answer
    private const float BetweenLooks = 1; // seconds
    private const double LargestDrift = 5; // seconds between both clocks that nobody has touched

    private DateTime _told = DateTime.UtcNow;
    private DateTime _toldAt = DateTime.UtcNow; // by the device's clock
    private long _stamp = Stopwatch.GetTimestamp();

    /// <summary>Also tells when the state stays the same.</summary>
    public event Action<ServerTimeState>? StateChanged;

    public static ServerTime Instance => GameLoop.Current.The<ServerTime>();

    public ServerTimeState State
    {
        get;
        private set
        {
            field = value;
            foreach (var listener in Delegate.EnumerateInvocationList(StateChanged)) Guarded.Call(listener, call => call(value));
        }
    }

    public bool IsValidServerTime => State is ServerTimeState.Valid or ServerTimeState.Updating;

    /// <summary>Another computer tells it. The server inside the game only repeats the device's clock.</summary>
    public bool IsFromElsewhere => IsValidServerTime && !LocalServers.Answer(PlatformContext.ConfigurationTable.TimeUrl);

    private TimeSpan Since => Stopwatch.GetElapsedTime(_stamp);

    /// <summary>Answers for a server that isn't there.</summary>
    public static Task<HttpResponseMessage> AnswerByDevice(HttpRequestMessage request, CancellationToken stop) =>
        LocalServers.Text(DateTime.UtcNow.ToString(Format, CultureInfo.InvariantCulture));

    /// <summary>In universal time; that of the device for as long as the state is invalid.</summary>
    public DateTime GetServerTime() => IsValidServerTime ? _told + Since : DateTime.UtcNow;

    public void Initialize()
    {
        var routine = new CheckRoutine(RunGetServerTime, isReachable =>
        {
            if (!isReachable) State = ServerTimeState.Invalid;
        });
        routine.Run().Forget();
        WatchDevice(routine).Forget();
    }

    private async Task<bool> RunGetServerTime()
    {
        State = IsValidServerTime ? ServerTimeState.Updating : ServerTimeState.Receiving;
        var (error, text) = await WebRequestHelper.Get(PlatformContext.ConfigurationTable.TimeUrl, Patience);
        if (!error.IsOk || !DateTime.TryParseExact(text, Format, CultureInfo.InvariantCulture, default, out var time)) return false;

        (_told, _toldAt, _stamp) = (DateTime.SpecifyKind(time, DateTimeKind.Utc), DateTime.UtcNow, Stopwatch.GetTimestamp());
        State = ServerTimeState.Valid;
        return true;
    }

    private async Task WatchDevice(CheckRoutine routine)
    {
        var waits = GameLoop.Current.Waits;
        while (true)
        {
            await waits.RealSeconds(BetweenLooks);
            if (Math.Abs((DateTime.UtcNow - _toldAt - Since).TotalSeconds) > LargestDrift) routine.CheckNow();
        }
    }
}
