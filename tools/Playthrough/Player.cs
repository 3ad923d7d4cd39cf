namespace Coppermere.Playthrough;

/// <summary>Does one thing after another, waits for what should come of it, and keeps a picture of each moment.</summary>
internal sealed class Player : IDisposable
{
    private const double ClearlyDifferent = 0.001; // share of the picture
    private const int Rest = 1200; // milliseconds: the goals stand still for a shorter time when a level starts

    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(20);

    private readonly Desk _desk = new();
    private readonly string _game;
    private readonly string _pictures;
    private int _passed;
    private int _failed;

    /// <param name="game">The built executable.</param>
    /// <param name="pictures">The folder that keeps what was seen.</param>
    /// <param name="arguments">For the game.</param>
    public Player(string game, string pictures, params string[] arguments)
    {
        (_game, _pictures) = (game, pictures);
        _desk.Open(game, arguments: arguments);
    }

    /// <param name="what">Should come true within some seconds.</param>
    /// <param name="holds">Asked again and again.</param>
    public void Check(string what, Func<Desk, bool> holds)
    {
        var isTrue = Until(holds);
        if (isTrue) _passed++;
        else _failed++;
        Console.WriteLine($"{(isTrue ? "ok    " : "FAILED")} {what}");
        if (_desk.Window is not null) _desk.Keep(Path.Combine(_pictures, $"{_passed + _failed:00} {what}.png"));
    }

    /// <summary>A click at this point of the canvas changes the picture.</summary>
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

    /// <summary>What comes of it is another check. A price takes no click before it can be read.</summary>
    public void Click(int x, int y)
    {
        if (_desk.Window is null) return;
        _desk.PointAt(x, y);
        _desk.LookAtRest(Rest);
        _desk.Click();
    }

    /// <summary>Closes the game as a power cut would, and starts it again.</summary>
    public void Restart()
    {
        _desk.Kill();
        _desk.Open(_game);
    }

    /// <summary>The last line counts, and the answer is the exit code.</summary>
    public int Report()
    {
        Console.WriteLine($"{_passed} passed, {_failed} failed");
        return _failed == 0 ? 0 : 1;
    }

    public void Dispose() => _desk.Dispose();

    private bool Until(Func<Desk, bool> holds)
    {
        for (var end = DateTime.UtcNow + Patience; DateTime.UtcNow < end && _desk.IsGameRunning; Thread.Sleep(50))
            if (_desk.Window is not null && holds(_desk)) return true;
        return false;
    }
}
