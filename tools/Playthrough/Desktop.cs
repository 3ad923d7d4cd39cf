using System.Diagnostics;
using System.Globalization;

namespace Coppermere.Playthrough;

/// <summary>A virtual screen with the game's window and a mouse. Needs Xvfb, xdotool and ImageMagick.</summary>
internal sealed class Desktop : IDisposable
{
    private const int Width = 900;
    private const int Height = 1400;
    private const int CanvasWidth = 720;
    private const int CanvasHeight = 1280;
    private const int ShortDelay = 50; // milliseconds between two inputs
    private const double MaxNoise = 0.0015; // share of the pixels that may change on a board at rest: selected fruits and rainbow pieces are animated

    private static readonly TimeSpan Timeout = TimeSpan.FromSeconds(10);
    private static readonly Range Board = 380..1000; // rows of the canvas in which only pieces move; clouds and the mascot are outside

    private readonly string _display = "";
    private readonly Process _screen;
    private Process? _game;

    public Desktop()
    {
        _screen = Start("Xvfb", ["-displayfd", "1", "-screen", "0", $"{Width}x{Height}x24", "-nolisten", "tcp", "-noreset"]);
        _display = $":{_screen.StandardOutput.ReadLine()}"; // Xvfb writes the display number when it is ready
    }

    /// <summary>New, empty data folder for all programs that this desktop starts.</summary>
    public string PlayersFolder { get; } = Directory.CreateTempSubdirectory("player").FullName;

    public bool IsGameRunning => _game is { HasExited: false };

    /// <summary>Position and size of the game's window, or null while it isn't open.</summary>
    public (int X, int Y, int Width, int Height)? Window
    {
        get
        {
            var id = WindowId;
            if (id.Length == 0) return null;
            var numbers = Run("xdotool", "getwindowgeometry", "--shell", id).Split('\n')
                .Select(line => line.Split('=')).ToDictionary(pair => pair[0], pair => int.Parse(pair[1], CultureInfo.InvariantCulture));
            return (numbers["X"], numbers["Y"], numbers["WIDTH"], numbers["HEIGHT"]);
        }
    }

    private string WindowId => Run("xdotool", "search", "--onlyvisible", "--name", "^Coppermere Match3$").Split('\n')[0];

    /// <summary>Starts the game without a screen and without a writable data folder.</summary>
    /// <returns>The exit code, and the last line of the error output.</returns>
    public static (int Code, string LastError) StartWithoutScreen(string game)
    {
        var start = new ProcessStartInfo(game) { RedirectStandardError = true, Environment = { ["XDG_DATA_HOME"] = "/dev/null/nowhere" } };
        foreach (var screen in new[] { "DISPLAY", "WAYLAND_DISPLAY", "SDL_VIDEODRIVER" }) start.Environment.Remove(screen);
        using var process = Process.Start(start) ?? throw new InvalidOperationException($"{game} doesn't start.");
        var lastError = process.StandardError.ReadToEnd().TrimEnd().Split('\n')[^1];
        process.WaitForExit();
        return (process.ExitCode, lastError);
    }

    /// <param name="onLine">Called on another thread with each line that the game writes to its standard output.</param>
    public void Open(string game, Action<string>? onLine = null, params string[] arguments)
    {
        _game = Start(game, arguments, readsOutput: onLine is not null);
        if (onLine is null) return;
        _game.OutputDataReceived += (_, line) => onLine(line.Data ?? "");
        _game.BeginOutputReadLine();
    }

    /// <summary>Kills the game without warning, like a power cut. All lines that it has written are delivered before this method returns.</summary>
    public void Kill()
    {
        if (_game is { } game) Stop(game);
        _game = null;
    }

    /// <summary>Takes a screenshot of the canvas, the game's area of 720 × 1280 units in the window, with one pixel for each unit.</summary>
    public Screenshot TakeScreenshot()
    {
        var (x, y, width, height) = Canvas;
        using var import = Start(
            "import", ["-window", "root", "-crop", $"{width}x{height}+{x}+{y}", "-resize", $"{CanvasWidth}x{CanvasHeight}!", "-depth", "8", "rgb:-"]);
        var pixels = new byte[CanvasWidth * CanvasHeight * 3];
        import.StandardOutput.BaseStream.ReadExactly(pixels);
        return new(CanvasWidth, pixels);
    }

    /// <summary>Takes a screenshot when nothing on the board has moved for the given time, or after a timeout.</summary>
    public Screenshot TakeScreenshotAtRest(int milliseconds)
    {
        var (start, lastChange) = (Stopwatch.StartNew(), Stopwatch.StartNew());
        for (var before = TakeScreenshot(); ;)
        {
            Thread.Sleep(2 * ShortDelay);
            var now = TakeScreenshot();
            if (now.DifferenceTo(before, Board) >= MaxNoise) (before, lastChange) = (now, Stopwatch.StartNew());
            if (lastChange.ElapsedMilliseconds >= milliseconds || start.Elapsed > Timeout) return now;
        }
    }

    /// <summary>Saves a picture of the canvas, for people to look at.</summary>
    public void SavePicture(string file)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        var (x, y, width, height) = Canvas;
        Run("import", "-window", "root", "-crop", $"{width}x{height}+{x}+{y}", "+repage", file);
    }

    /// <summary>Moves the mouse to a point of the canvas, in canvas units from its upper left corner.</summary>
    public void PointAt(int x, int y)
    {
        var canvas = Canvas;
        Run("xdotool", "mousemove", $"{canvas.X + x * canvas.Width / CanvasWidth}", $"{canvas.Y + y * canvas.Height / CanvasHeight}");
        Thread.Sleep(ShortDelay);
    }

    /// <summary>Clicks at the position of the mouse.</summary>
    /// <param name="button">1 for the left button, 3 for the right one.</param>
    public void Click(int button = 1)
    {
        Run("xdotool", "mousedown", $"{button}");
        Thread.Sleep(ShortDelay);
        Run("xdotool", "mouseup", $"{button}");
        Thread.Sleep(ShortDelay);
    }

    /// <summary>Presses keys one after another. A combination such as "ctrl+z" is one item.</summary>
    public void Press(params string[] keys)
    {
        foreach (var key in keys)
        {
            Run("xdotool", "key", "--delay", $"{ShortDelay}", key);
            Thread.Sleep(ShortDelay);
        }
    }

    /// <summary>Closes the window like a click on its close button.</summary>
    public void Close() => CloseButton.Click(_display, nint.Parse(WindowId, CultureInfo.InvariantCulture));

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

    // Position and size of the canvas on the screen, in pixels. It is centered in the window and as large as possible.
    private (int X, int Y, int Width, int Height) Canvas
    {
        get
        {
            var window = Window ?? throw new InvalidOperationException("The game's window is closed.");
            var zoom = Math.Min((double)window.Width / CanvasWidth, (double)window.Height / CanvasHeight);
            var (width, height) = ((int)(CanvasWidth * zoom), (int)(CanvasHeight * zoom));
            return (window.X + (window.Width - width) / 2, window.Y + (window.Height - height) / 2, width, height);
        }
    }

    private string Run(string program, params string[] arguments)
    {
        using var process = Start(program, arguments);
        var answer = process.StandardOutput.ReadToEnd();
        process.WaitForExit();
        return answer.TrimEnd();
    }

    private Process Start(string program, string[] arguments, bool readsOutput = true)
    {
        var start = new ProcessStartInfo(program, arguments) { RedirectStandardOutput = readsOutput };
        start.Environment["DISPLAY"] = _display;
        start.Environment["XDG_DATA_HOME"] = PlayersFolder;
        return Process.Start(start) ?? throw new InvalidOperationException($"{program} doesn't start.");
    }
}
