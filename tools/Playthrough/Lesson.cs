namespace Coppermere.Playthrough;

/// <summary>What the first level teaches, learnt by doing what its hand shows.</summary>
internal static class Lesson
{
    private const int BetweenSteps = 2500; // milliseconds, if nothing more falls into place
    private const int Appearing = 500;

    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(10);

    // Two neighbours a step, on the canvas; the last one only wants a click.
    private static readonly (int X, int Y)[] Clicks = [(284, 602), (284, 518), (208, 854), (208, 938), (208, 938), (132, 938), (360, 700)];

    public static bool Follow(Desk desk)
    {
        for (var i = 0; i < Clicks.Length; i++)
        {
            if (i % 2 == 0) AwaitStep(desk);
            desk.PointAt(Clicks[i].X, Clicks[i].Y);
            desk.Click();
        }

        Thread.Sleep(BetweenSteps);
        return !Level.IsCovered(desk.Look());
    }

    private static void AwaitStep(Desk desk)
    {
        Thread.Sleep(BetweenSteps);
        for (var end = DateTime.UtcNow + Patience; DateTime.UtcNow < end && !Level.IsCovered(desk.Look());) Thread.Sleep(Appearing);
        Thread.Sleep(Appearing);
    }
}
