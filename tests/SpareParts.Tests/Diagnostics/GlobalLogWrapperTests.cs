using VelModule.Utility;

namespace Coppermere.SpareParts.Tests;

public sealed class GlobalLogWrapperTests
{
    [Test]
    public void Prefix_is_added_until_the_last_line_of_the_task()
    {
        GlobalLogWrapper.Prefix = "[shop] ";
        Assert.That(new[] { "a".WrapLog(), "b".WrapLog(clearFixes: true), "c".WrapLog() }, Is.EqualTo(new[] { "[shop] a", "[shop] b", "c" }));
    }
}
