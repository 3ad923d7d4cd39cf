using VelModule.HotKeyView;

namespace Custom;

/// <summary>Function of the editor, with a button on the toolbar, a key, or both.</summary>
/// <param name="Icon">Icon of the button. Null if there is only a key.</param>
/// <param name="Key">Key, description and action.</param>
public sealed record Tool(string? Icon, HotKeyBinding Key)
{
    public Func<bool> IsUsable { get; init; } = () => true;

    /// <summary>Returns whether the tool is switched on. Always false for tools that have no such state.</summary>
    public Func<bool> IsOn { get; init; } = () => false;

    /// <summary>The tool is the first of a group, so there is a gap before its button.</summary>
    public bool BeginsGroup { get; init; }
}
