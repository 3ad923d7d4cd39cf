namespace Coppermere.Playthrough;

/// <summary>Performs the steps of a test in the real game, waits for their results, and saves a picture of each step.</summary>
internal sealed class Player : IDisposable
{
    private const double ClearlyDifferent = 0.001; // share of the pixels
    private const int Rest = 1200; // milliseconds; longer than the pause of the goals when a level starts

    private static readonly TimeSpan Timeout = TimeSpan.FromSeconds(20);

    private readonly Desk _desk = new();
    private readonly string _game;
    private readonly string _pictures;
    private int _passed;
    private int _failed;

    public Player(string game, string pictures, params string[] arguments)
    {
        (_game, _pictures) = (game, pictures);
        _desk.Open(game, arguments: arguments);
    }

    /// <param name="what">Description of the expected result.</param>
    /// <param name="holds">Condition that must become true within some seconds.</param>
    public void Check(string what, Func<Desk, bool> holds)
    {
        var isTrue = Until(holds);
        if (isTrue) _passed++;
        else _failed++;
        Console.WriteLine($"{(isTrue ? "ok    " : "FAILED")} {what}");
        if (_desk.Window is not null) _desk.SavePicture(Path.Combine(_pictures, $"{_passed + _failed:00} {what}.png"));
    }

    /// <summary>Clicks a point of the canvas, and checks that the picture changes.</summary>
    public void CheckClick(string what, int x, int y)
    {
        Photo? before = null;
        if (_desk.Window is not null)
        {
            _desk.PointAt(x, y);
            before = _desk.LookAtRest(Rest);
            _desk.Click();
        }
        Check(what, desk => before is not null && desk.Look().DifferenceTo(before) > ClearlyDifferent);
    }

    /// <summary>Clicks without a check. Waits first, because buttons with a price ignore early clicks.</summary>
    public void Click(int x, int y)
    {
        if (_desk.Window is null) return;
        _desk.PointAt(x, y);
        _desk.LookAtRest(Rest);
        _desk.Click();
    }

    /// <summary>Kills the game like a power cut, and starts it again.</summary>
    public void Restart()
    {
        _desk.Kill();
        _desk.Open(_game);
    }

    /// <summary>Prints the summary and returns the exit code. The summary must be the last line.</summary>
    public int Report()
    {
        Console.WriteLine($"{_passed} passed, {_failed} failed");
        return _failed == 0 ? 0 : 1;
    }

    public void Dispose() => _desk.Dispose();

    private bool Until(Func<Desk, bool> holds)
    {
        for (var end = DateTime.UtcNow + Timeout; DateTime.UtcNow < end && _desk.IsGameRunning; Thread.Sleep(50))
            if (_desk.Window is not null && holds(_desk)) return true;
        return false;
    }
}
