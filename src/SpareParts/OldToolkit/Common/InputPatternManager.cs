namespace Coppermere.OldToolkit;

/// <summary>
/// Knows patterns that are drawn with one stroke over an invisible keypad: 1, 2 and 3 lie at the bottom of the view, 7, 8 and 9
/// at its top.
/// </summary>
public sealed class InputPatternManager : SingletonComponent<InputPatternManager>
{
    private const int NoKey = -1;

    private readonly Dictionary<string, Action> _map = [];
    private int _key = NoKey;

    /// <summary>The keys that the stroke has touched so far.</summary>
    public string Pattern { get; private set; } = "";

    /// <summary>A pattern belongs to whoever has it first.</summary>
    public static void RegisterPattern(string pattern, Action callback)
    {
        if (IsComplete(pattern, callback)) Instance._map.TryAdd(pattern, callback);
    }

    /// <summary>Only whoever has a pattern can give it back.</summary>
    public static void UnRegisterPattern(string pattern, Action callback)
    {
        if (IsComplete(pattern, callback) && Instance._map.GetValueOrDefault(pattern) == callback) Instance._map.Remove(pattern);
    }

    /// <param name="place">In the world.</param>
    /// <returns>The key there, or -1 between the keys.</returns>
    public static int PatternIndex(Vector2 place)
    {
        var half = Camera.Main.View.Size / 2;
        var (column, row) = (CellOf(place.X, half.X), CellOf(place.Y, half.Y));
        var center = new Vector2(column, row) * half * 2 / 3;
        return Vector2.Distance(place, center) < (half.X + half.Y) / 10 ? column + 3 * row + 5 : NoKey;
    }

    protected override void OnStarted()
    {
        _ = InputManager.Instance;
        InputManager.onMouseDown += Begin;
        InputManager.onMouseDrag += GoOn;
        InputManager.onMouseUp += End;
    }

    protected override void OnDestroyed()
    {
        InputManager.onMouseDown -= Begin;
        InputManager.onMouseDrag -= GoOn;
        InputManager.onMouseUp -= End;
    }

    private static bool IsComplete(string pattern, Action? callback)
    {
        Debugger.Assert(!string.IsNullOrEmpty(pattern), "");
        Debugger.Assert(callback is not null, "");
        return !string.IsNullOrEmpty(pattern) && callback is not null;
    }

    private static int CellOf(float offset, float half) => offset < -half / 3 ? -1 : offset < half / 3 ? 0 : 1;

    private void Begin(Vector2 place)
    {
        _key = PatternIndex(place);
        if (_key != NoKey) Pattern = $"{_key}";
    }

    private void GoOn(Vector2 place)
    {
        if (_key == NoKey || PatternIndex(place) is var key && (key == NoKey || key == _key)) return;
        _key = key;
        Pattern += key;
    }

    private void End(Vector2 place)
    {
        if (_key != NoKey && PatternIndex(place) != NoKey && _map.TryGetValue(Pattern, out var callback)) callback();
    }
}
