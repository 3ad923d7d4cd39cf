using Coppermere.Content;
using VelModule.TimeUtility;

namespace Coppermere.Player.Tests;

/// <summary>Each test starts with a new player, at noon.</summary>
public abstract class NewPlayer
{
    protected GameLoop Loop { get; private set; }

    /// <summary>The device's clock. It only moves when a test changes it.</summary>
    protected DateTime Now { get; set; }

    [SetUp]
    public void Start()
    {
        Now = Local(2030, 1, 1);
        ServerTime.DeviceTime = () => Now;
        PlayerParts.Connect();
        Preferences.Current = new();
        Resources.Current = Resources.InFolder(AppContext.BaseDirectory); // the folder contains the table of events
        Loop = new();
    }

    [TearDown]
    public void End()
    {
        Loop.Dispose();
        TestClock.Set();
    }

    protected void Restart()
    {
        Loop.Dispose();
        Loop = new();
    }

    /// <summary>Converts a local time to UTC. They differ only on Windows, where tests can't set the time zone.</summary>
    protected static DateTime Local(int year, int month, int day, int hour = 12) => new DateTime(year, month, day, hour, 0, 0).ToUniversalTime();

    protected void Pass(double minutes) => Now = Now.AddMinutes(minutes);

    protected void GoTo(DayOfWeek day)
    {
        while (DateTimeWrapper.Today.DayOfWeek != day) Pass(minutes: 24 * 60);
    }
}
