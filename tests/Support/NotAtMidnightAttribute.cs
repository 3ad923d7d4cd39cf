using NUnit.Framework.Interfaces;

namespace Coppermere.Support;

/// <summary>
/// Delays tests that would start in the last 20 seconds of a day until midnight has passed. If a new day began during a test, popups and rewards
/// that come once a day would be available again, and many tests would fail. Tests of a new day move the game's clock instead.
/// </summary>
[AttributeUsage(AttributeTargets.Assembly)]
public sealed class NotAtMidnightAttribute : Attribute, ITestAction
{
    private static readonly TimeSpan LastStart = new(23, 59, 40);

    public ActionTargets Targets => ActionTargets.Test;

    public void BeforeTest(ITest test)
    {
        while (DateTime.Now.TimeOfDay > LastStart) Thread.Sleep(100);
    }

    public void AfterTest(ITest test) { }
}
