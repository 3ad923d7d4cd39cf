using System.Diagnostics;
using VelModule.Utility;

namespace Dovudaz;

/// <summary>The session's only source of random numbers. The order in which they are drawn matters: a cloned session continues the same sequence.</summary>
/// <param name="random">Used directly, not copied.</param>
/// <param name="referenceCount">Number of draws already made.</param>
/// <param name="recordStack">Records the callers of each draw, to find where two games start to differ.</param>
public sealed class DovudazRandom(SeededRandom random, int referenceCount = 0, bool recordStack = false)
{
    private const int MaxCallers = 10; // callers listed for each recorded draw

    public DovudazRandom(int seed, bool recordStack = false) : this(new SeededRandom(seed), recordStack: recordStack)
    {
    }

    /// <summary>Number of draws made so far.</summary>
    public int ReferenceCount { get; set; } = referenceCount;

    /// <summary>One line per draw; empty unless recording is on.</summary>
    public List<string> StackTraces { get; } = [];

    /// <summary>Returns a number from <paramref name="minValue"/> (inclusive) to <paramref name="maxValue"/> (exclusive).</summary>
    public int Next(int minValue, int maxValue)
    {
        Count();
        return random.Next(minValue, maxValue);
    }

    /// <summary>Returns a random sort key. Large keys have so little precision that some are equal.</summary>
    public float Next()
    {
        Count();
        return random.Next();
    }

    public double NextDouble()
    {
        Count();
        return random.NextDouble();
    }

    /// <summary>Picks an index with a probability proportional to its weight. If no weight is above 0, returns -1 without a draw.</summary>
    public int Pick(ReadOnlySpan<int> weights)
    {
        var total = 0;
        foreach (var weight in weights) total += Math.Max(0, weight);
        if (total == 0) return -1;

        var draw = Next(0, total);
        var index = 0;
        while ((draw -= Math.Max(0, weights[index])) >= 0) index++;
        return index;
    }

    /// <summary>Returns a generator that continues from the same position but records nothing.</summary>
    public DovudazRandom DeepClone() => new(random.DeepClone(), ReferenceCount);

    private void Count()
    {
        ReferenceCount++;
        if (!recordStack) return;

        var callers = new StackTrace(skipFrames: 2).GetFrames().Take(MaxCallers).Select(frame => frame.GetMethod())
            .Select(method => method?.DeclaringType is { } type ? $"{type.Name}.{method.Name}" : method?.Name);
        StackTraces.Add($"{StackTraces.Count + 1} {string.Join(" >> ", callers)}");
    }
}
