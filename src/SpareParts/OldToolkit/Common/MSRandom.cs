using TWCommon;

namespace Tarnwick;

/// <summary>Random number generator with its own seed. The same seed gives the same numbers.</summary>
public sealed class MSRandom(long seed)
{
    private int _seed = unchecked((int)seed); // the upper 32 bits of the given seed never affect the numbers

    public MSRandom() : this(DateTimeOffset.Now.ToUnixTimeSeconds()) { }

    /// <summary>Returns a number from 0 to 32767.</summary>
    public int Next() => TWTool.MS_Rand(ref _seed);

    /// <inheritdoc cref="Next()"/>
    public long RandomTable() => Next();

    public int Next(int max)
    {
        Debugger.Assert(max > 0, "MSRandom.Next max is less than 0");
        var draw = Next();
        return max > 0 ? draw % max : 0;
    }

    /// <param name="min">Inclusive lower bound.</param>
    /// <param name="max">Exclusive upper bound; returned only if both bounds are equal.</param>
    public int Next(int min, int max)
    {
        Debugger.Assert(max >= min, "Tarnwick.MSRandom - Min can not be larget than the Max.");
        var draw = Next();
        return max == min ? min : min + draw % (max - min);
    }
}
