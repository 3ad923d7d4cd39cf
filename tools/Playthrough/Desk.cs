using System.Diagnostics;
using System.Globalization;

namespace Coppermere.Playthrough;

/// <summary>A virtual screen with the game's window on it, and a hand on its mouse. Needs Xvfb, xdotool and ImageMagick.</summary>
internal sealed class Desk : IDisposable
{
    private const int Width = 900;
    private const int Height = 1400;
    private const int CanvasWidth = 720;
    private const int CanvasHeight = 1280;
    private const int AMoment = 50; // milliseconds
    private const double Still = 0.0015; // share of the picture: a selected fruit may breathe, a rainbow turn

    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(10);
    private static readonly Range Board = 380..1000; // rows; around it clouds drift and the mascot looks on

    private readonly string _display = "";
    private readonly Process _screen;
    private Process? _game;

    public Desk()
    {
        _screen = Start("Xvfb", ["-displayfd", "1", "-screen", "0", $"{Width}x{Height}x24", "-nolisten", "tcp", "-noreset"]);
        _display = $":{_screen.StandardOutput.ReadLine()}"; // it tells its number when it is ready
    }

    /// <summary>Of a new player, for whatever programs keep of him.</summary>
    public string PlayersFolder { get; } = Directory.CreateTempSubdirectory("player").FullName;

    public bool IsGameRunning => _game is { HasExited: false };

    /// <summary>The window's corner and size, or null while there is none.</summary>
    public (int X, int Y, int Width, int Height)? Window
    {
        get
        {
            var id = WindowId;
            if (id.Length == 0) return null;
            var numbers = Ask("xdotool", "getwindowgeometry", "--shell", id).Split('\n')
                .Select(line => line.Split('=')).ToDictionary(pair => pair[0], pair => int.Parse(pair[1], CultureInfo.InvariantCulture));
            return (numbers["X"], numbers["Y"], numbers["WIDTH"], numbers["HEIGHT"]);
        }
    }

    private string WindowId => Ask("xdotool", "search", "--onlyvisible", "--name", "^Coppermere Match3$").Split('\n')[0];

    /// <summary>Starts the game where it can neither show nor store anything.</summary>
    /// <returns>Its exit code, and the last line of its errors.</returns>
    public static (int Code, string Words) StartInTheDark(string game)
    {
        var start = new ProcessStartInfo(game) { RedirectStandardError = true, Environment = { ["XDG_DATA_HOME"] = "/dev/null/nowhere" } };
        foreach (var screen in new[] { "DISPLAY", "WAYLAND_DISPLAY", "SDL_VIDEODRIVER" }) start.Environment.Remove(screen);
        using var process = Process.Start(start) ?? throw new InvalidOperationException($"{game} doesn't start.");
        var words = process.StandardError.ReadToEnd().TrimEnd().Split('\n')[^1];
        process.WaitForExit();
        return (process.ExitCode, words);
    }

    /// <param name="game">The built executable.</param>
    /// <param name="hear">Gets each line that the game writes, on another thread.</param>
    /// <param name="arguments">For the game.</param>
    public void Open(string game, Action<string>? hear = null, params string[] arguments)
    {
        _game = Start(game, arguments, isHeard: hear is not null);
        if (hear is null) return;
        _game.OutputDataReceived += (_, line) => hear(line.Data ?? "");
        _game.BeginOutputReadLine();
    }

    /// <summary>As a power cut would: the game has no time for anything. All that it has written is heard before this ends.</summary>
    public void Kill()
    {
        if (_game is { } game) Stop(game);
        _game = null;
    }

    /// <summary>What stands on the canvas, a pixel for each of its units.</summary>
    public Photo Look()
    {
        var (x, y, width, height) = Canvas;
        using var import = Start(
            "import", ["-window", "root", "-crop", $"{width}x{height}+{x}+{y}", "-resize", $"{CanvasWidth}x{CanvasHeight}!", "-depth", "8", "rgb:-"]);
        var pixels = new byte[CanvasWidth * CanvasHeight * 3];
        import.StandardOutput.BaseStream.ReadExactly(pixels);
        return new(CanvasWidth, pixels);
    }

    /// <summary>What stands on the canvas once nothing has moved in its middle for a while, or in the end whatever there is.</summary>
    public Photo LookAtRest(int milliseconds)
    {
        var (start, rest) = (Stopwatch.StartNew(), Stopwatch.StartNew());
        for (var before = Look(); ;)
        {
            Thread.Sleep(2 * AMoment);
            var now = Look();
            if (now.DifferenceTo(before, Board) >= Still) (before, rest) = (now, Stopwatch.StartNew());
            if (rest.ElapsedMilliseconds >= milliseconds || start.Elapsed > Patience) return now;
        }
    }

    /// <summary>Keeps the whole screen as a file, for people.</summary>
    public void Keep(string file)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        var (x, y, width, height) = Canvas;
        Ask("import", "-window", "root", "-crop", $"{width}x{height}+{x}+{y}", "+repage", file);
    }

    /// <summary>Moves the mouse to a point of the canvas, in its units from the upper left.</summary>
    public void PointAt(int x, int y)
    {
        var canvas = Canvas;
        Ask("xdotool", "mousemove", $"{canvas.X + x * canvas.Width / CanvasWidth}", $"{canvas.Y + y * canvas.Height / CanvasHeight}");
        Thread.Sleep(AMoment);
    }

    /// <summary>Where the mouse is.</summary>
    /// <param name="button">1 is the left one, 3 the right one.</param>
    public void Click(int button = 1)
    {
        Ask("xdotool", "mousedown", $"{button}");
        Thread.Sleep(AMoment);
        Ask("xdotool", "mouseup", $"{button}");
        Thread.Sleep(AMoment);
    }

    /// <summary>One after the other. "ctrl+z" is one.</summary>
    public void Press(params string[] keys)
    {
        foreach (var key in keys)
        {
            Ask("xdotool", "key", "--delay", $"{AMoment}", key);
            Thread.Sleep(AMoment);
        }
    }

    /// <summary>As a click on the window's cross does.</summary>
    public void Close() => WindowCross.Click(_display, nint.Parse(WindowId, CultureInfo.InvariantCulture));

    public void Dispose()
    {
        Kill();
        Stop(_screen);
        Directory.Delete(PlayersFolder, recursive: true);
    }

    private static void Stop(Process process)
    {
        if (!process.HasExited) process.Kill();
        process.WaitForExit();
        process.Dispose();
    }

    // The canvas lies in the middle of the window, as large as it can be.
    private (int X, int Y, int Width, int Height) Canvas
    {
        get
        {
            var window = Window ?? throw new InvalidOperationException("The window is gone.");
            var zoom = Math.Min((double)window.Width / CanvasWidth, (double)window.Height / CanvasHeight);
            var (width, height) = ((int)(CanvasWidth * zoom), (int)(CanvasHeight * zoom));
            return (window.X + (window.Width - width) / 2, window.Y + (window.Height - height) / 2, width, height);
        }
    }

    private string Ask(string program, params string[] arguments)
    {
        using var process = Start(program, arguments);
        var answer = process.StandardOutput.ReadToEnd();
        process.WaitForExit();
        return answer.TrimEnd();
    }

    private Process Start(string program, string[] arguments, bool isHeard = true)
    {
        var start = new ProcessStartInfo(program, arguments) { RedirectStandardOutput = isHeard };
        start.Environment["DISPLAY"] = _display;
        start.Environment["XDG_DATA_HOME"] = PlayersFolder;
        return Process.Start(start) ?? throw new InvalidOperationException($"{program} doesn't start.");
    }
}
