namespace VelModule.HotKeyView;

/// <summary>A key, and what it does while whoever brings it is there.</summary>
/// <param name="Comment">What it does, for tips and for the list of keys.</param>
/// <param name="Method">Does it.</param>
/// <param name="KeyCode">None: only the mouse does it.</param>
/// <param name="SubKeyCodes">To be held meanwhile. The left one stands for both, and Control also for the key that a Mac has in its place.</param>
public sealed record HotKeyBinding(string Comment, Action Method, Key KeyCode = Key.None, params IReadOnlyList<Key> SubKeyCodes)
{
    private static readonly Dictionary<Key, string> Names = new()
    {
        [Key.LeftControl] = OperatingSystem.IsMacOS() ? "Cmd" : "Ctrl", [Key.LeftShift] = "Shift", [Key.LeftAlt] = "Alt",
        [Key.LeftBracket] = "[", [Key.RightBracket] = "]", [Key.Comma] = ",", [Key.Escape] = "Esc",
        [Key.Up] = "↑", [Key.Down] = "↓",
    };

    /// <summary>Does the same wherever there is something to be changed, as in any other program.</summary>
    public bool IsCommon { get; init; }

    /// <summary>Counts also while a popup lies over the page: it touches neither.</summary>
    public bool IsForPopups { get; init; }

    /// <summary>Does it again and again while it is held.</summary>
    public bool Repeats { get; init; }

    /// <summary>As they stand on the keyboard, those that are held first.</summary>
    public IEnumerable<string> KeyNames => SubKeyCodes.Append(KeyCode).Where(key => key != Key.None).Select(NameOf);

    /// <summary>All of them: Ctrl+S.</summary>
    public string KeyName => string.Join('+', KeyNames);

    /// <summary>What it does, and the key that does it too.</summary>
    public string Tip => KeyCode == Key.None ? Comment : $"{Comment} ({KeyName})";

    private static string NameOf(Key key) => Names.GetValueOrDefault(key) ?? $"{key}";
}
