namespace Coppermere.Support;

/// <summary>An empty stage for each test. An error that nobody awaited fails the test that let it happen.</summary>
public abstract class StageFixture : IDebuggerWriter
{
    private readonly List<string> _errors = [];
    private readonly IDebuggerWriter _console = Debugger.DebuggerWriter;

    protected World World { get; private set; }

    /// <summary>Warnings, errors and failed assertions that were logged.</summary>
    protected List<string> Complaints { get; } = [];

    [SetUp]
    public void PutUpStage()
    {
        _errors.Clear();
        Complaints.Clear();
        Debugger.DebuggerWriter = this;
        Background.Failed += Note;
        World = new();
        World.Pictures.Add(Picture.Of("wait_wheel", new(1, 1)));
    }

    [TearDown]
    public void StrikeStage()
    {
        World.Dispose();
        Background.Failed -= Note;
        Debugger.DebuggerWriter = _console;
        Assert.That(_errors, Is.Empty);
    }

    void IDebuggerWriter.Log(LogLevel level, string message)
    {
        if (level >= LogLevel.Warning) Complaints.Add(message);
    }

    protected Thing Add(Thing thing)
    {
        World.Scenes.Active.Root.Add(thing);
        return thing;
    }

    protected void Step(int frames = 1)
    {
        for (var i = 0; i < frames; i++) World.Step();
    }

    protected void PressEscape()
    {
        World.Input.ReportKeyDown(Key.Escape);
        World.Input.ReportKeyUp(Key.Escape);
        Step(2);
    }

    /// <summary>The errors so far, which the test expected.</summary>
    protected string[] TakeErrors()
    {
        string[] errors = [.. _errors];
        _errors.Clear();
        return errors;
    }

    private void Note(Exception error, string where) => _errors.Add(error.Message);
}
