using VelModule.Utility;

namespace Coppermere.SpareParts.Tests;

public sealed class GlobalLogWrapperTests
{
    [Test]
    public void Lines_of_a_task_are_marked_until_its_last()
    {
        GlobalLogWrapper.Prefix = "[shop] ";
        Assert.That(new[] { "a".WrapLog(), "b".WrapLog(clearFixes: true), "c".WrapLog() }, Is.EqualTo(new[] { "[shop] a", "[shop] b", "c" }));
    }
}
