using System.Diagnostics;
using Coppermere.Storage;

namespace Coppermere.Benchmarks.Game;

/// <summary>Measures how long a frame takes to save the data of a player who has won all levels, and so has the most data.</summary>
internal static class StoredFrame
{
    private const int Frames = 200;

    /// <summary>Returns the 90th percentile of the time to save, in milliseconds.</summary>
    public static double Measure()
    {
        var folder = Directory.CreateTempSubdirectory().FullName;
        using var map = new OpenMap(won: 320);
        var (source, stored) = (Preferences.Current, new Preferences(folder));
        foreach (var key in source.Keys)
        {
            if (source.GetString(key) is { Length: > 0 } text) stored.SetString(key, text);
            else stored.SetInt(key, source.GetInt(key));
        }

        var times = new double[Frames];
        for (var frame = 0; frame < Frames; frame++)
        {
            stored.SetInt("coins", frame);
            stored.Save();
            var start = Stopwatch.GetTimestamp();
            stored.Flush();
            times[frame] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }

        Directory.Delete(folder, recursive: true);
        return times.Order().ElementAt(Frames * 9 / 10);
    }
}
