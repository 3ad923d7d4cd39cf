using Coppermere.Content;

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
        Now = new(2030, 1, 1, 12, 0, 0, DateTimeKind.Utc);
        PlayerParts.Connect();
        Preferences.Current = new();
        Resources.Current = Resources.InFolder(AppContext.BaseDirectory); // the folder contains the table of events
        Begin();
    }

    [TearDown]
    public void End() => Loop.Dispose();

    protected void Restart()
    {
        End();
        Begin();
    }

    protected void Pass(double minutes) => Now = Now.AddMinutes(minutes);

    protected void GoTo(DayOfWeek day)
    {
        while (DateTimeWrapper.Today.DayOfWeek != day) Pass(minutes: 24 * 60);
    }

    private void Begin()
    {
        Loop = new();
        Loop.GetSingleton<DeviceClock>().Device = () => Now;
    }
}
