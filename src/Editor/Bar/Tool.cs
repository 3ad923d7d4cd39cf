using VelModule.HotKeyView;

namespace Custom;

/// <summary>Something that a designer can do by a click on the bar, and mostly by a key too.</summary>
/// <param name="Sign">Its picture. Without one it has only its key.</param>
/// <param name="Key">Tells what it does, and does it.</param>
public sealed record Tool(string? Sign, HotKeyBinding Key)
{
    /// <summary>Whether it would do anything now.</summary>
    public Func<bool> IsUsable { get; init; } = () => true;

    /// <summary>Whether it is switched on, for what stays on.</summary>
    public Func<bool> IsOn { get; init; } = () => false;

    /// <summary>A line stands before it.</summary>
    public bool BeginsGroup { get; init; }
}
