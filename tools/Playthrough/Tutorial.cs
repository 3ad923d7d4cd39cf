namespace Coppermere.Playthrough;

/// <summary>The tutorial of the first level, and the clicks that complete it.</summary>
internal static class Tutorial
{
    private const int BetweenSteps = 2500; // milliseconds between two steps, in which the pieces fall
    private const int AppearanceTime = 500; // milliseconds until a step is completely visible

    private static readonly TimeSpan Timeout = TimeSpan.FromSeconds(10);

    // Positions to click, in canvas units: two neighboring fruits for each step, and a single position for the last step.
    private static readonly (int X, int Y)[] Clicks = [(284, 602), (284, 518), (208, 854), (208, 938), (208, 938), (132, 938), (360, 700)];

    public static bool Complete(Desktop desktop)
    {
        for (var i = 0; i < Clicks.Length; i++)
        {
            if (i % 2 == 0) AwaitStep(desktop);
            desktop.PointAt(Clicks[i].X, Clicks[i].Y);
            desktop.Click();
        }

        Thread.Sleep(BetweenSteps);
        return !Level.IsCovered(desktop.TakeScreenshot());
    }

    private static void AwaitStep(Desktop desktop)
    {
        Thread.Sleep(BetweenSteps);
        for (var end = DateTime.UtcNow + Timeout; DateTime.UtcNow < end && !Level.IsCovered(desktop.TakeScreenshot());) Thread.Sleep(AppearanceTime);
        Thread.Sleep(AppearanceTime);
    }
}
