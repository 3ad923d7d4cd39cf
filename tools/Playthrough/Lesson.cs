namespace Coppermere.Playthrough;

/// <summary>What the first level teaches, learnt by doing what its hand shows.</summary>
internal static class Lesson
{
    private const int Patience = 2500; // milliseconds until the next step stands there

    // Two neighbours a step, on the canvas; the last one only wants a click.
    private static readonly (int X, int Y)[] Clicks = [(284, 602), (284, 518), (208, 854), (208, 938), (208, 938), (132, 938), (360, 700)];

    public static bool Follow(Desk desk)
    {
        for (var i = 0; i < Clicks.Length; i++)
        {
            if (i % 2 == 0) Thread.Sleep(Patience);
            desk.PointAt(Clicks[i].X, Clicks[i].Y);
            desk.Click();
        }

        Thread.Sleep(Patience);
        return !Level.IsCovered(desk.Look());
    }
}
