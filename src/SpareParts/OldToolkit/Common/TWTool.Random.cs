using System.Text;
using Tarnwick;

namespace TWCommon;

/// <summary>Chance that a seed repeats, and a number that stays the same on a device.</summary>
public static partial class TWTool
{
    /// <summary>Whoever sets it gets the same numbers each time from then on.</summary>
    public static int Seed
    {
        get => Here.Seed;
        set => (Here.Seed, UseSeed) = (value, true);
    }

    public static bool UseSeed
    {
        get => Here.UsesSeed;
        set => Here.UsesSeed = value;
    }

    /// <summary>What tells this device from others.</summary>
    public static Func<string> DeviceId
    {
        get => Here.DeviceId;
        set => Here.DeviceId = value;
    }

    private static Chance Here => GameLoop.Current.The<Chance>();

    /// <param name="min">The smallest.</param>
    /// <param name="max">Never reached, unless there is nothing between the two.</param>
    public static int Rand(int min, int max)
    {
        if (!UseSeed) return max > min ? Random.Shared.Next(min, max) : min;
        Debugger.Assert(max >= min, "TWTool.Rand - Min can not be larger than the Max.");
        return max == min ? max : min + MS_Rand(ref Here.Seed) % (max - min);
    }

    /// <summary>From 0 to 32767. The same seeds lead to the same numbers as in old C programs.</summary>
    public static int MS_Rand(ref int seed)
    {
        seed = unchecked(seed * 214013 + 2531011);
        return seed >> 16 & 0x7FFF;
    }

    /// <summary>Offers each number once, in any order, until the action has had enough and answers false.</summary>
    public static void ExecuteForEachRandomIndex(int beginIndex, int endIndex, Func<int, bool> action)
    {
        Debugger.Assert(endIndex >= beginIndex && beginIndex >= 0, "ExecuteOfEachRandomIndex - Index bigger than zero. Begin index bigger than end index.");
        if (endIndex < beginIndex) return;
        int[] left = [.. Enumerable.Range(beginIndex, endIndex - beginIndex + 1)];
        Random.Shared.Shuffle(left);
        foreach (var index in left)
            if (!action(index)) return;
    }

    /// <summary>From 0 to just below the bound, always the same on this device.</summary>
    public static int GetUniqueIndex(int max)
    {
        Debugger.Assert(max > 0, "TWTool.GetUniqueIndex max is less than or equal to 0");
        return max > 0 ? Encoding.ASCII.GetBytes(DeviceId()).Sum(letter => letter) % max : 0;
    }

    private sealed class Chance
    {
        public int Seed; // moves on with each number

        public bool UsesSeed { get; set; }

        public Func<string> DeviceId { get; set; } = () => Profile.VID;
    }
}
