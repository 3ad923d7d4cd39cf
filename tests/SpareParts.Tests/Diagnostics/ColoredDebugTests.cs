using VovUzorudid.Diagnostics;

namespace Coppermere.SpareParts.Tests;

public sealed class ColoredDebugTests
{
    [TestCase(false, "*", "a; b")]
    [TestCase(true, "*", "*; a; *; b")]
    [TestCase(true, null, "#####################; a; #####################; b")]
    public void Writes_the_prefix_above_each_line_if_enabled(bool isEnabled, string? prefix, string lines)
    {
        Preferences.Current = new();
        var written = new List<string>();
        void Record(string text, LogKind kind) => written.Add(text);
        LogConsole.Written += Record;

        ColoredDebug.EnablePrefix = isEnabled;
        if (prefix is not null) ColoredDebug.Prefix = prefix;
        ColoredDebug.Log("a", DebugColor.Cyan);
        ColoredDebug.Log("b", DebugColor.Red);

        LogConsole.Written -= Record;
        Assert.That(string.Join("; ", written), Is.EqualTo(lines));
    }
}
