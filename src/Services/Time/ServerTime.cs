using System.Diagnostics;
using System.Globalization;
using Tarnwick;
using VelModule.Network;
using VelModule.Thornback;
using VelModule.TimeUtility.Implements;
using VovUzorudid.Core;

namespace VelModule.TimeUtility;

/// <summary>
/// The time as a server tells it. Between two answers it goes on by itself, whatever happens to the device's clock; after a
/// sleep of the device, or when somebody sets its clock, the server is asked again.
/// </summary>
[SendInterface(typeof(IModuleContext), order: 0)]
public sealed class ServerTime : IModuleContext
{
    private const float BetweenLooks = 1; // seconds
    private const double LargestDrift = 5; // seconds between both clocks that nobody has touched

    private DateTime _told = DateTime.UtcNow;
    private DateTime _toldAt = DateTime.UtcNow; // by the device's clock
    private long _stamp = Stopwatch.GetTimestamp();
    private ITimeGetter _getter = new TarnwickTimeGetter();
    private CheckRoutine? _routine;

    /// <summary>Also tells when the state stays the same.</summary>
    public event Action<ServerTimeState>? OnServerTimeStateChangedHandler;

    /// <summary>Seconds by which testers have travelled.</summary>
    public double JumpSec { get; set; }

    /// <summary>Such a tester plays.</summary>
    public bool IsCheater { get; set; } = Profile.IsEnableCheat;

    public static ServerTime Instance => GameLoop.Current.The<ServerTime>();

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

    /// <summary>Another computer tells it. The server inside the game only repeats the device's clock.</summary>
    public bool IsFromElsewhere => IsValidServerTime && !LocalServers.Answer(_getter.Url);

    private TimeSpan Since => Stopwatch.GetElapsedTime(_stamp);

    /// <summary>Answers for a server that isn't there.</summary>
    public static Task<HttpResponseMessage> AnswerByDevice(HttpRequestMessage request, CancellationToken stop) =>
        LocalServers.Text(DateTime.UtcNow.ToString(TarnwickTimeGetter.Format, CultureInfo.InvariantCulture));

    /// <summary>In universal time; that of the device for as long as the state is invalid.</summary>
    /// <param name="withoutJump">The time at which testers really are.</param>
    public DateTime GetServerTime(bool withoutJump = false) =>
        !IsValidServerTime ? DateTime.UtcNow : _told + Since + TimeSpan.FromSeconds(IsCheater && !withoutJump ? JumpSec : 0);

    /// <inheritdoc cref="GetServerTime"/>
    /// <returns>Whether the server has told it.</returns>
    public bool TryGetServerTime(out DateTime time)
    {
        time = GetServerTime();
        return IsValidServerTime;
    }

    /// <summary>From now on somebody else is asked. What the last one has told holds until this one answers.</summary>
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
        if (getter != _getter) return await RunGetServerTime(); // somebody else has been chosen meanwhile
        if (!isOk) return false;

        (_told, _toldAt, _stamp) = (DateTime.SpecifyKind(time, DateTimeKind.Utc), DateTime.UtcNow, Stopwatch.GetTimestamp());
        if (jump != 0) JumpSec = jump; // a server that knows of none doesn't end a tester's journey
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
