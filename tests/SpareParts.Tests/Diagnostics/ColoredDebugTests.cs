using VovUzorudid.Diagnostics;

namespace Coppermere.SpareParts.Tests;

public sealed class ColoredDebugTests
{
    [TestCase(false, "*", "a; b")]
    [TestCase(true, "*", "*; a; *; b")]
    [TestCase(true, null, "#####################; a; #####################; b")]
    public void Each_line_can_have_a_mark_above_it(bool isMarked, string? mark, string lines)
    {
        Preferences.Current = new();
        var written = new List<string>();
        void Hear(string text, LogKind kind) => written.Add(text);
        LogConsole.Written += Hear;

        ColoredDebug.EnablePrefix = isMarked;
        if (mark is not null) ColoredDebug.Prefix = mark;
        ColoredDebug.Log("a", DebugColor.Cyan);
        ColoredDebug.Log("b", DebugColor.Red);

        LogConsole.Written -= Hear;
        Assert.That(string.Join("; ", written), Is.EqualTo(lines));
    }
}
