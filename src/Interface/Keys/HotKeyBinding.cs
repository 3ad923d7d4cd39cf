namespace VelModule.HotKeyView;

/// <summary>Hot key and its action. It works while its owner, such as the open page, is registered.</summary>
/// <param name="Comment">Description for tooltips and the list of keys.</param>
/// <param name="KeyCode">None if there is only a button for the action.</param>
/// <param name="SubKeyCodes">Keys to hold at the same time. Left keys also stand for the right ones, and LeftControl for the Command key on a Mac.</param>
public sealed record HotKeyBinding(string Comment, Action Method, Key KeyCode = Key.None, params IReadOnlyList<Key> SubKeyCodes)
{
    private static readonly Dictionary<Key, string> Names = new()
    {
        [Key.LeftControl] = OperatingSystem.IsMacOS() ? "Cmd" : "Ctrl", [Key.LeftShift] = "Shift", [Key.LeftAlt] = "Alt",
        [Key.LeftBracket] = "[", [Key.RightBracket] = "]", [Key.Comma] = ",", [Key.Escape] = "Esc",
        [Key.Up] = "↑", [Key.Down] = "↓",
    };

    /// <summary>Usual shortcut, such as Undo. The list of keys shows it under "Everywhere".</summary>
    public bool IsCommon { get; init; }

    /// <summary>The hot key also works while a popup is open.</summary>
    public bool IsForPopups { get; init; }

    /// <summary>Repeats the action while the key is held.</summary>
    public bool Repeats { get; init; }

    /// <summary>Names as on the keyboard, starting with the keys to hold.</summary>
    public IEnumerable<string> KeyNames => SubKeyCodes.Append(KeyCode).Where(key => key != Key.None).Select(NameOf);

    /// <summary>The whole shortcut, such as "Ctrl+S".</summary>
    public string KeyName => string.Join('+', KeyNames);

    public string Tooltip => KeyCode == Key.None ? Comment : $"{Comment} ({KeyName})";

    private static string NameOf(Key key) => Names.GetValueOrDefault(key) ?? $"{key}";
}
