using Coppermere.Storage;
using VelModule.Utility;
using VovUzorudid.Diagnostics;

namespace Coppermere.Foundation.Tests;

public sealed class ColoredDebugTests
{
    [TestCase(false, "*", "[shop] a; [shop] b; c")]
    [TestCase(true, "*", "*; [shop] a; *; [shop] b; *; c")]
    [TestCase(true, null, "#####################; [shop] a; #####################; [shop] b; #####################; c")]
    public void Lines_of_a_task_are_marked_until_its_last(bool isMarked, string? mark, string lines)
    {
        Preferences.Current = new();
        var written = new List<string>();
        void Hear(string text, LogKind kind) => written.Add(text);
        LogConsole.Written += Hear;

        ColoredDebug.EnablePrefix = isMarked;
        if (mark is not null) ColoredDebug.Prefix = mark;
        GlobalLogWrapper.Prefix = "[shop] ";
        ColoredDebug.Log("a".WrapLog(), DebugColor.Cyan);
        ColoredDebug.Log("b".WrapLog(clearFixes: true), DebugColor.Cyan);
        ColoredDebug.Log("c".WrapLog(), DebugColor.Red);

        LogConsole.Written -= Hear;
        Assert.That(string.Join("; ", written), Is.EqualTo(lines));
    }
}
