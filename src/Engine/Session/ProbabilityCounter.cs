namespace Dovudaz;

/// <summary>Picks by weight with the session's generator, one draw a pick.</summary>
public sealed class ProbabilityCounter<T>(DovudazRandom random)
{
    private readonly List<(int RunningWeight, T Value)> _entries = [];
    private int _weight;

    public bool IsValid => _entries.Count > 0;

    /// <summary>A weight below 1 is left out.</summary>
    public void Add(int weight, T value)
    {
        if (weight < 1) return;

        _weight += weight;
        _entries.Add((_weight, value));
    }

    public void AddRange(IEnumerable<(int Weight, T Value)> entries)
    {
        foreach (var (weight, value) in entries) Add(weight, value);
    }

    public T Get()
    {
        var draw = random.Next(0, _weight);
        foreach (var (runningWeight, value) in _entries)
        {
            if (runningWeight > draw) return value;
        }

        throw new InvalidOperationException("ProbabilityInfo MUST EXIST");
    }
}
