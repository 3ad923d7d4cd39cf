namespace Coppermere.Playthrough;

/// <summary>Completes the lesson of the first level by doing what its hand shows.</summary>
internal static class Lesson
{
    private const int BetweenSteps = 2500; // milliseconds, enough for falling pieces
    private const int Appearing = 500;

    private static readonly TimeSpan Timeout = TimeSpan.FromSeconds(10);

    // Two neighbors for each step, in canvas units. The last step only needs a click.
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
        for (var end = DateTime.UtcNow + Timeout; DateTime.UtcNow < end && !Level.IsCovered(desk.Look());) Thread.Sleep(Appearing);
        Thread.Sleep(Appearing);
    }
}
