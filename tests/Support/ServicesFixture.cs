using System.Text;
using Coppermere.Content;
using Coppermere.Storage;
using Tarnwick;

namespace Coppermere.Support;

/// <summary>A game without a stage, on a device without stored data. Background errors fail the test unless it calls <see cref="TakeErrors"/>.</summary>
public abstract class ServicesFixture
{
    private readonly List<string> _errors = [];

    protected GameLoop Loop { get; private set; }

    [SetUp]
    public void Start()
    {
        Preferences.Current = new();
        Configure("{}");
        Loop = new();
        _errors.Clear();
        Background.Failed += AddError;
    }

    [TearDown]
    public void End()
    {
        Background.Failed -= AddError;
        Loop.Dispose();
        Assert.That(_errors, Is.Empty);
    }

    protected void Restart()
    {
        Loop.Dispose();
        Loop = new();
    }

    protected void StartServices(IProgress<float>? progress = null)
    {
        var start = Platform.InitAsync(progress);
        while (!start.IsCompleted) Loop.Step();
    }

    protected void Wait(int seconds)
    {
        for (var second = 0; second < seconds; second++) Loop.Step(1);
    }

    /// <param name="task">Task that runs in the background.</param>
    /// <param name="step">Seconds of game time between two checks.</param>
    protected T Await<T>(Task<T> task, float step = 0)
    {
        Assert.That(SpinWait.SpinUntil(() =>
        {
            Loop.Step(step);
            return task.IsCompleted;
        }, millisecondsTimeout: 60_000));
        return task.GetAwaiter().GetResult();
    }

    /// <summary>Makes this configuration the only file that is shipped with the game, for this test.</summary>
    protected static void Configure(string json) => Ship(("vovuzorudid.configuration", json));

    /// <summary>Replaces all files that are shipped with the game, for this test.</summary>
    protected static void Ship(params (string Name, string Text)[] texts) => Resources.Current =
        Resources.InMemory(texts.ToDictionary(text => text.Name, text => Encoding.UTF8.GetBytes(text.Text)));

    protected string[] TakeErrors()
    {
        string[] errors = [.. _errors];
        _errors.Clear();
        return errors;
    }

    private void AddError(Exception error, string where) => _errors.Add(error.Message);
}
