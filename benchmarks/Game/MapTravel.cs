using Coppermere.Stage.Desktop;

namespace Coppermere.Benchmarks.Game;

/// <summary>The player throws the map from the last level to the first.</summary>
internal static class MapTravel
{
    private const int Frames = 400;

    /// <summary>Milliseconds that 95 of 100 frames keep to, with their pictures.</summary>
    public static double MeasureDrawn(OffScreen offScreen)
    {
        using var map = new OpenMap(won: 320);
        var frame = 0;
        return DrawnFrames.Measure(offScreen, map.World, () => Throw(map, frame++), Frames);
    }

    private static void Throw(OpenMap map, int frame)
    {
        var input = map.World.Input;
        if (frame == 60) input.ReportDown(new(2, -4));
        if (frame is > 60 and < 66) input.ReportMove(new(2, -4 + 1.9f * (frame - 60)));
        if (frame == 66) input.ReportUp(new(2, 5.5f));
        map.Step();
    }
}
