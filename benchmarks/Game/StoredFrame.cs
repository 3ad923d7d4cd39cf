using System.Diagnostics;
using Coppermere.Storage;

namespace Coppermere.Benchmarks.Game;

/// <summary>A frame in which something is kept, at the end of the road: all that the player has goes to the disk.</summary>
internal static class StoredFrame
{
    private const int Frames = 200;

    /// <summary>Milliseconds that nine of ten frames keep to.</summary>
    public static double Measure()
    {
        var folder = Directory.CreateTempSubdirectory().FullName;
        using var map = new OpenMap(won: 320);
        var (known, kept) = (Preferences.Current, new Preferences(folder));
        foreach (var key in known.Keys)
        {
            if (known.GetString(key) is { Length: > 0 } text) kept.SetString(key, text);
            else kept.SetInt(key, known.GetInt(key));
        }

        var times = new double[Frames];
        for (var frame = 0; frame < Frames; frame++)
        {
            kept.SetInt("coins", frame);
            kept.Save();
            var start = Stopwatch.GetTimestamp();
            kept.Flush();
            times[frame] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }

        Directory.Delete(folder, recursive: true);
        return times.Order().ElementAt(Frames * 9 / 10);
    }
}
