namespace VelModule.Revertix;

/// <summary>What was copied last, and who knows how to copy and to put down.</summary>
public static class CopyAndPasteHelper
{
    private static Func<object?>? _copy;
    private static Action<object?>? _paste;

    /// <summary>Null: nothing.</summary>
    public static object? Clipboard { get; private set; }

    public static bool HasCopied() => Clipboard is not null;

    /// <param name="copy">Answers what shall be kept, or null.</param>
    /// <param name="paste">Gets what was kept.</param>
    public static void Register(Func<object?>? copy, Action<object?>? paste) => (_copy, _paste) = (copy, paste);

    public static void Copy()
    {
        if (_copy is not null) Clipboard = _copy();
    }

    /// <summary>Works as often as one likes.</summary>
    public static void Paste() => _paste?.Invoke(Clipboard);

    public static void RemoveClipboard() => Clipboard = null;

    /// <summary>Nobody copies any more.</summary>
    public static void Reset() => (Clipboard, _copy, _paste) = (null, null, null);
}
