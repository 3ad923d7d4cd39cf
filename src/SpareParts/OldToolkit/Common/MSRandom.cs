using TWCommon;

namespace Tarnwick;

/// <summary>A source of chance of its own, which a seed repeats.</summary>
public sealed class MSRandom(long seed)
{
    private int _seed = unchecked((int)seed); // all that ever shows

    public MSRandom() : this(DateTimeOffset.Now.ToUnixTimeSeconds()) { }

    /// <summary>From 0 to 32767.</summary>
    public int Next() => TWTool.MS_Rand(ref _seed);

    /// <inheritdoc cref="Next()"/>
    public long RandomTable() => Next();

    public int Next(int max)
    {
        Debugger.Assert(max > 0, "MSRandom.Next max is less than 0");
        var draw = Next();
        return max > 0 ? draw % max : 0;
    }

    /// <param name="min">The smallest.</param>
    /// <param name="max">Never reached, unless it is the same.</param>
    public int Next(int min, int max)
    {
        Debugger.Assert(max >= min, "Tarnwick.MSRandom - Min can not be larget than the Max.");
        var draw = Next();
        return max == min ? min : min + draw % (max - min);
    }
}
