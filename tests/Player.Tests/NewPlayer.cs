namespace Coppermere.Player.Tests;

/// <summary>Each test begins with a player of whom nothing is stored.</summary>
public abstract class NewPlayer
{
    protected GameLoop Loop { get; private set; } = null!;

    [SetUp]
    public void Start()
    {
        Preferences.Current = new();
        Loop = new();
    }

    [TearDown]
    public void End() => Loop.Dispose();

    protected void Restart()
    {
        var passed = Loop.The<DeviceClock>().TimeDiff;
        Loop.Dispose();
        Loop = new();
        Loop.The<DeviceClock>().TimeDiff = passed;
    }

    protected void Pass(double minutes) => Loop.The<DeviceClock>().TimeDiff += (long)(minutes * 60);
}
