using System.Diagnostics;
using System.Globalization;
using Tarnwick;
using VelModule.Network;
using VelModule.Thornback;
using VelModule.TimeUtility.Implements;
using VovUzorudid.Core;

namespace VelModule.TimeUtility;

/// <summary>
/// Current time according to a server. Between requests it advances with a monotonic clock, so changes of the device's clock have no
/// effect. After such a change, or when the device wakes up from sleep, the server is asked again.
/// </summary>
[SendInterface(typeof(IModuleContext), order: 0)]
public sealed class ServerTime : IModuleContext
{
    private const float CheckInterval = 1; // seconds
    private const double MaxDrift = 5; // seconds by which the device's clock may differ from the monotonic one before the server is asked again

    private DateTime _serverTime = DeviceTime(); // time in the server's last answer
    private DateTime _deviceTimeAtAnswer = DeviceTime();
    private long _answerTimestamp = Stopwatch.GetTimestamp();
    private ITimeGetter _getter = new TarnwickTimeGetter();
    private CheckRoutine? _routine;

    /// <summary>Raised when a request starts or succeeds, and when the server becomes unreachable, even if the state stays the same.</summary>
    public event Action<ServerTimeState>? OnServerTimeStateChangedHandler;

    /// <summary>Seconds by which a tester has shifted the clock; positive values are in the future.</summary>
    public double JumpSec { get; set; }

    /// <summary>The player is a tester, and <see cref="JumpSec"/> applies.</summary>
    public bool IsCheater { get; set; } = Profile.IsEnableCheat;

    /// <summary>Reads the device's clock, in UTC. Tests replace it.</summary>
    public static Func<DateTime> DeviceTime { get; set; } = () => DateTime.UtcNow;

    public static ServerTime Instance => GameLoop.Current.GetSingleton<ServerTime>();

    public ServerTimeState State
    {
        get;
        private set
        {
            field = value;
            Guarded.Raise(OnServerTimeStateChangedHandler, value);
        }
    }

    public bool IsValidServerTime => State is ServerTimeState.Valid or ServerTimeState.Updating;

    /// <summary>The time comes from a real server. The built-in one only returns the device's own time.</summary>
    public bool IsFromRealServer => IsValidServerTime && !LocalServers.Handles(_getter.Url);

    private TimeSpan SinceAnswer => Stopwatch.GetElapsedTime(_answerTimestamp);

    /// <summary>Built-in replacement of the time server. Returns the device's time.</summary>
    public static Task<HttpResponseMessage> AnswerByDevice(HttpRequestMessage request, CancellationToken stop) =>
        LocalServers.Text(DeviceTime().ToString(TarnwickTimeGetter.Format, CultureInfo.InvariantCulture));

    /// <summary>Current UTC time. Falls back to the device's clock while there is no valid answer of the server.</summary>
    /// <param name="withoutJump">Whether to ignore <see cref="JumpSec"/>, the shift of a tester's clock.</param>
    public DateTime GetServerTime(bool withoutJump = false) =>
        !IsValidServerTime ? DeviceTime() : _serverTime + SinceAnswer + TimeSpan.FromSeconds(IsCheater && !withoutJump ? JumpSec : 0);

    /// <inheritdoc cref="GetServerTime"/>
    /// <returns>Whether the time comes from the server.</returns>
    public bool TryGetServerTime(out DateTime time)
    {
        time = GetServerTime();
        return IsValidServerTime;
    }

    /// <summary>Changes the source of the time. The last answer stays valid until the new source answers.</summary>
    internal void Switch(ITimeGetter getter)
    {
        (_getter as IDisposable)?.Dispose();
        _getter = getter;
        _routine?.CheckNow();
    }

    public void Initialize()
    {
        _routine = new(RunGetServerTime, isReachable =>
        {
            if (!isReachable) State = ServerTimeState.Invalid;
        });
        _routine.Run().Forget();
        WatchDevice(_routine).Forget();
    }

    private async Task<bool> RunGetServerTime()
    {
        State = IsValidServerTime ? ServerTimeState.Updating : ServerTimeState.Receiving;
        var getter = _getter;
        var (isOk, time, jump) = await getter.GetTime();
        if (getter != _getter) return await RunGetServerTime(); // Switch has changed the source during the request
        if (!isOk) return false;

        _serverTime = DateTime.SpecifyKind(time, DateTimeKind.Utc);
        _deviceTimeAtAnswer = DeviceTime();
        _answerTimestamp = Stopwatch.GetTimestamp();
        if (jump != 0) JumpSec = jump; // 0 also comes from sources that can't shift the clock, so it keeps the shift
        State = ServerTimeState.Valid;
        return true;
    }

    private async Task WatchDevice(CheckRoutine routine)
    {
        var waits = GameLoop.Current.Waits;
        while (true)
        {
            await waits.RealSeconds(CheckInterval);
            if (Math.Abs((DeviceTime() - _deviceTimeAtAnswer - SinceAnswer).TotalSeconds) > MaxDrift) routine.CheckNow();
        }
    }
}
