namespace VelModule.Revertix;

/// <summary>Clipboard of the editor. The actions to copy and paste are registered here.</summary>
public static class CopyAndPasteHelper
{
    private static Func<object?>? _copy;
    private static Action<object?>? _paste;

    /// <summary>Null if the clipboard is empty.</summary>
    public static object? Clipboard { get; private set; }

    public static bool HasCopied() => Clipboard is not null;

    /// <param name="copy">Returns the object to copy, or null.</param>
    /// <param name="paste">Gets the content of the clipboard.</param>
    public static void Register(Func<object?>? copy, Action<object?>? paste) => (_copy, _paste) = (copy, paste);

    public static void Copy()
    {
        if (_copy is not null) Clipboard = _copy();
    }

    /// <summary>Pastes the content of the clipboard, which can be pasted again afterwards.</summary>
    public static void Paste() => _paste?.Invoke(Clipboard);

    public static void RemoveClipboard() => Clipboard = null;

    /// <summary>Clears the clipboard and removes the registered actions.</summary>
    public static void Reset() => (Clipboard, _copy, _paste) = (null, null, null);
}
