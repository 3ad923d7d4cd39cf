namespace Coppermere.Playthrough;

/// <summary>A test in the real game: it performs steps, waits for their results, and saves a picture of each step.</summary>
internal sealed class GameTest : IDisposable
{
    /// <summary>Milliseconds without movement before a click. Longer than the goals stand still when a level starts.</summary>
    public const int QuietTime = 1200;

    private const double ClearlyDifferent = 0.001; // share of the pixels that must change after a click

    private static readonly TimeSpan Timeout = TimeSpan.FromSeconds(20);

    private readonly Desktop _desktop = new();
    private readonly string _game;
    private readonly string _pictures;
    private int _passed;
    private int _failed;

    public GameTest(string game, string pictures, params string[] arguments)
    {
        (_game, _pictures) = (game, pictures);
        _desktop.Open(game, arguments: arguments);
    }

    /// <param name="description">Description of the expected result.</param>
    /// <param name="condition">Condition that must become true within some seconds.</param>
    public void Check(string description, Func<Desktop, bool> condition)
    {
        var isTrue = Until(condition);
        if (isTrue) _passed++;
        else _failed++;
        Console.WriteLine($"{(isTrue ? "ok    " : "FAILED")} {description}");
        if (_desktop.Window is not null) _desktop.SavePicture(Path.Combine(_pictures, $"{_passed + _failed:00} {description}.png"));
    }

    /// <summary>Clicks a point of the canvas, and checks that the screen changes.</summary>
    public void CheckClick(string description, int x, int y)
    {
        Screenshot? before = null;
        if (_desktop.Window is not null)
        {
            _desktop.PointAt(x, y);
            before = _desktop.TakeScreenshotAtRest(QuietTime);
            _desktop.Click();
        }
        Check(description, desktop => before is not null && desktop.TakeScreenshot().DifferenceTo(before) > ClearlyDifferent);
    }

    /// <summary>Clicks without a check. Waits first, because guarded buttons ignore early clicks.</summary>
    public void Click(int x, int y)
    {
        if (_desktop.Window is null) return;
        _desktop.PointAt(x, y);
        _desktop.TakeScreenshotAtRest(QuietTime);
        _desktop.Click();
    }

    /// <summary>Kills the game like a power cut, and starts it again.</summary>
    public void Restart()
    {
        _desktop.Kill();
        _desktop.Open(_game);
    }

    /// <summary>Prints the summary and returns the exit code. The summary must be the last line of the output, because .ci/run reads it.</summary>
    public int Report()
    {
        Console.WriteLine($"{_passed} passed, {_failed} failed");
        return _failed == 0 ? 0 : 1;
    }

    public void Dispose() => _desktop.Dispose();

    private bool Until(Func<Desktop, bool> condition)
    {
        for (var end = DateTime.UtcNow + Timeout; DateTime.UtcNow < end && _desktop.IsGameRunning; Thread.Sleep(50))
            if (_desktop.Window is not null && condition(_desktop)) return true;
        return false;
    }
}
