namespace Coppermere.OldToolkit;

/// <summary>Recognizes patterns drawn with one stroke over an invisible keypad. Keys 1, 2 and 3 are at the bottom of the view; 7, 8 and 9 at the top.</summary>
public sealed class InputPatternManager : SingletonComponent<InputPatternManager>
{
    private const int NoKey = -1;

    private readonly Dictionary<string, Action> _map = [];
    private int _key = NoKey;

    /// <summary>Keys that the current or last stroke has touched, in order, such as "1478".</summary>
    public string Pattern { get; private set; } = "";

    /// <summary>Does nothing if the pattern is registered already.</summary>
    public static void RegisterPattern(string pattern, Action callback)
    {
        if (IsValid(pattern, callback)) Instance._map.TryAdd(pattern, callback);
    }

    /// <summary>Does nothing if the pattern is registered with another callback.</summary>
    public static void UnRegisterPattern(string pattern, Action callback)
    {
        if (IsValid(pattern, callback) && Instance._map.GetValueOrDefault(pattern) == callback) Instance._map.Remove(pattern);
    }

    /// <param name="position">Position in the world.</param>
    /// <returns>The key at this position; -1 between the keys.</returns>
    public static int PatternIndex(Vector2 position)
    {
        var half = Camera.Main.View.Size / 2;
        var (column, row) = (CellOf(position.X, half.X), CellOf(position.Y, half.Y));
        var center = new Vector2(column, row) * half * 2 / 3;
        return Vector2.Distance(position, center) < (half.X + half.Y) / 10 ? column + 3 * row + 5 : NoKey;
    }

    protected override void OnStarted()
    {
        _ = InputManager.Instance;
        InputManager.onMouseDown += BeginStroke;
        InputManager.onMouseDrag += ExtendStroke;
        InputManager.onMouseUp += EndStroke;
    }

    protected override void OnDestroyed()
    {
        InputManager.onMouseDown -= BeginStroke;
        InputManager.onMouseDrag -= ExtendStroke;
        InputManager.onMouseUp -= EndStroke;
    }

    private static bool IsValid(string pattern, Action? callback)
    {
        Debugger.Assert(!string.IsNullOrEmpty(pattern), "");
        Debugger.Assert(callback is not null, "");
        return !string.IsNullOrEmpty(pattern) && callback is not null;
    }

    private static int CellOf(float offset, float half) => offset < -half / 3 ? -1 : offset < half / 3 ? 0 : 1;

    private void BeginStroke(Vector2 position)
    {
        _key = PatternIndex(position);
        if (_key != NoKey) Pattern = $"{_key}";
    }

    private void ExtendStroke(Vector2 position)
    {
        if (_key == NoKey || PatternIndex(position) is var key && (key == NoKey || key == _key)) return;
        _key = key;
        Pattern += key;
    }

    private void EndStroke(Vector2 position)
    {
        if (_key != NoKey && PatternIndex(position) != NoKey && _map.TryGetValue(Pattern, out var callback)) callback();
    }
}
