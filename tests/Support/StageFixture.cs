namespace Coppermere.Support;

/// <summary>Creates an empty stage for each test. Errors in background tasks fail the test that caused them.</summary>
public abstract class StageFixture : IDebuggerWriter
{
    private readonly List<string> _errors = [];
    private readonly IDebuggerWriter _console = Debugger.DebuggerWriter;

    protected World World { get; private set; }

    /// <summary>Warnings, errors and failed assertions that the test has logged.</summary>
    protected List<string> Warnings { get; } = [];

    [SetUp]
    public void CreateStage()
    {
        _errors.Clear();
        Warnings.Clear();
        Debugger.DebuggerWriter = this;
        Background.Failed += AddError;
        World = new();
        World.Pictures.Add(Picture.Of("wait_wheel", new(1, 1)));
    }

    [TearDown]
    public void DisposeStage()
    {
        World.Dispose();
        Background.Failed -= AddError;
        Debugger.DebuggerWriter = _console;
        Assert.That(_errors, Is.Empty);
    }

    void IDebuggerWriter.Log(LogLevel level, string message)
    {
        if (level >= LogLevel.Warning) Warnings.Add(message);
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

    /// <summary>Presses in the center of the screen and moves the pointer sideways in equal steps. Doesn't release it.</summary>
    protected void Drag(float distance, int frames)
    {
        World.Input.ReportDown(Vector2.Zero);
        Step();
        for (var i = 1; i <= frames; i++)
        {
            World.Input.ReportMove(new(distance * i / frames, 0));
            Step();
        }
    }

    /// <summary>Returns the errors logged so far, and clears them because the test expected them.</summary>
    protected string[] TakeErrors()
    {
        string[] errors = [.. _errors];
        _errors.Clear();
        return errors;
    }

    private void AddError(Exception error, string where) => _errors.Add(error.Message);
}
