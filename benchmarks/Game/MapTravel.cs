using Coppermere.Stage.Desktop;

namespace Coppermere.Benchmarks.Game;

/// <summary>Measures frames while the player flings the map from the last level towards the first one.</summary>
internal static class MapTravel
{
    private const int Frames = 400;

    /// <summary>Returns the 95th percentile of the frame time, with drawing, in milliseconds.</summary>
    public static double MeasureDrawn(OffScreen offScreen)
    {
        using var map = new OpenMap(won: 320);
        var frame = 0;
        return DrawnFrames.Measure(offScreen, map.World, () => Fling(map, frame++), Frames);
    }

    private static void Fling(OpenMap map, int frame)
    {
        var input = map.World.Input;
        if (frame == 60) input.ReportDown(new(2, -4));
        if (frame is > 60 and < 66) input.ReportMove(new(2, -4 + 1.9f * (frame - 60)));
        if (frame == 66) input.ReportUp(new(2, 5.5f));
        map.Step();
    }
}
