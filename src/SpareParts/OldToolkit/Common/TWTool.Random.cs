using System.Text;
using Tarnwick;

namespace TWCommon;

/// <summary>Random numbers that a seed can repeat, and a number that is always the same on one device.</summary>
public static partial class TWTool
{
    /// <summary>Setting the seed also sets <see cref="UseSeed"/>.</summary>
    public static int Seed
    {
        get => Settings.Seed;
        set => (Settings.Seed, UseSeed) = (value, true);
    }

    public static bool UseSeed
    {
        get => Settings.UsesSeed;
        set => Settings.UsesSeed = value;
    }

    /// <summary>Returns an ID that is unique to this device.</summary>
    public static Func<string> DeviceId
    {
        get => Settings.DeviceId;
        set => Settings.DeviceId = value;
    }

    private static RandomSettings Settings => GameLoop.Current.GetSingleton<RandomSettings>();

    /// <param name="min">Inclusive lower bound.</param>
    /// <param name="max">Exclusive upper bound; returned only if both bounds are equal.</param>
    public static int Rand(int min, int max)
    {
        if (!UseSeed) return max > min ? Random.Shared.Next(min, max) : min;
        Debugger.Assert(max >= min, "TWTool.Rand - Min can not be larger than the Max.");
        return max == min ? max : min + MS_Rand(ref Settings.Seed) % (max - min);
    }

    /// <summary>Returns a number from 0 to 32767 and advances the seed. Gives the same sequence as <c>rand</c> in old C programs.</summary>
    public static int MS_Rand(ref int seed)
    {
        seed = unchecked(seed * 214013 + 2531011);
        return seed >> 16 & 0x7FFF;
    }

    /// <summary>Calls the action once for each index, including both bounds, in random order, until it returns false.</summary>
    public static void ExecuteForEachRandomIndex(int beginIndex, int endIndex, Func<int, bool> action)
    {
        Debugger.Assert(endIndex >= beginIndex && beginIndex >= 0, "ExecuteOfEachRandomIndex - Index bigger than zero. Begin index bigger than end index.");
        if (endIndex < beginIndex) return;
        int[] indices = [.. Enumerable.Range(beginIndex, endIndex - beginIndex + 1)];
        Random.Shared.Shuffle(indices);
        foreach (var index in indices)
            if (!action(index)) return;
    }

    /// <summary>Returns a number from 0 to <paramref name="max"/> - 1 that is always the same on this device.</summary>
    public static int GetUniqueIndex(int max)
    {
        Debugger.Assert(max > 0, "TWTool.GetUniqueIndex max is less than or equal to 0");
        return max > 0 ? Encoding.ASCII.GetBytes(DeviceId()).Sum(letter => letter) % max : 0;
    }

    private sealed class RandomSettings
    {
        public int Seed; // not a property, because each random number changes the seed by reference

        public bool UsesSeed { get; set; }

        public Func<string> DeviceId { get; set; } = () => Profile.VID;
    }
}
