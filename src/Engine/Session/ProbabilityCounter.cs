using System.Runtime.InteropServices;

namespace Dovudaz;

/// <summary>Picks values by weight with the session's random generator, one draw per pick.</summary>
public sealed class ProbabilityCounter<T>(DovudazRandom random)
{
    private readonly List<int> _weights = [];
    private readonly List<T> _values = [];

    public bool IsValid => _values.Count > 0;

    /// <summary>Ignores weights below 1.</summary>
    public void Add(int weight, T value)
    {
        if (weight < 1) return;

        _weights.Add(weight);
        _values.Add(value);
    }

    public void AddRange(IEnumerable<(int Weight, T Value)> entries)
    {
        foreach (var (weight, value) in entries) Add(weight, value);
    }

    public T Get() => IsValid
        ? _values[random.Pick(CollectionsMarshal.AsSpan(_weights))]
        : throw new InvalidOperationException("ProbabilityInfo MUST EXIST");
}
