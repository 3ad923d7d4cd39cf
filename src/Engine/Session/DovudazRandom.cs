using System.Diagnostics;
using VelModule.Utility;

namespace Dovudaz;

/// <summary>
/// The one source of chance in a session. The order of draws is behaviour: a copy of the session draws on from the same
/// place.
/// </summary>
/// <param name="random">It is drawn from, not copied.</param>
/// <param name="referenceCount">The draws that were made before.</param>
/// <param name="recordStack">Writes down who draws: to find where two games part.</param>
public sealed class DovudazRandom(SeededRandom random, int referenceCount = 0, bool recordStack = false)
{
    private const int Callers = 10; // that a line names

    public DovudazRandom(int seed, bool recordStack = false) : this(new SeededRandom(seed), recordStack: recordStack)
    {
    }

    /// <summary>How many draws were made.</summary>
    public int ReferenceCount { get; set; } = referenceCount;

    /// <summary>A line a draw, if they are recorded.</summary>
    public List<string> StackTraces { get; } = [];

    /// <summary>From the lower bound up to but not including the upper one.</summary>
    public int Next(int minValue, int maxValue)
    {
        Count();
        return random.Next(minValue, maxValue);
    }

    /// <summary>A key to sort by. Large keys lie so close that some are equal.</summary>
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

    /// <summary>The place of one of the weights, each as often as it is large. Without any above 0 there is no draw, and the answer is -1.</summary>
    public int Pick(ReadOnlySpan<int> weights)
    {
        var total = 0;
        foreach (var weight in weights) total += Math.Max(0, weight);
        if (total == 0) return -1;

        var draw = Next(0, total);
        var place = 0;
        while ((draw -= Math.Max(0, weights[place])) >= 0) place++;
        return place;
    }

    /// <summary>Draws on from the same place, and records nothing.</summary>
    public DovudazRandom DeepClone() => new(random.DeepClone(), ReferenceCount);

    private void Count()
    {
        ReferenceCount++;
        if (!recordStack) return;

        var callers = new StackTrace(skipFrames: 2).GetFrames().Take(Callers).Select(frame => frame.GetMethod())
            .Select(method => method?.DeclaringType is { } type ? $"{type.Name}.{method.Name}" : method?.Name);
        StackTraces.Add($"{StackTraces.Count + 1} {string.Join(" >> ", callers)}");
    }
}
