using VelModule.Utility;

namespace Dovudaz;

/// <summary>
/// The one source of chance in a session. The order of draws is behaviour: a copy of the session draws on from the same
/// place.
/// </summary>
public sealed class DovudazRandom
{
    private readonly SeededRandom _random;

    public DovudazRandom(int seed) => _random = new(seed);

    private DovudazRandom(DovudazRandom source)
    {
        _random = source._random.DeepClone();
        ReferenceCount = source.ReferenceCount;
    }

    /// <summary>How many draws were made.</summary>
    public int ReferenceCount { get; private set; }

    /// <summary>From the lower bound up to but not including the upper one.</summary>
    public int Next(int minValue, int maxValue)
    {
        ReferenceCount++;
        return _random.Next(minValue, maxValue);
    }

    /// <summary>A key to sort by. Large keys lie so close that some are equal.</summary>
    public float Next()
    {
        ReferenceCount++;
        return _random.Next();
    }

    public double NextDouble()
    {
        ReferenceCount++;
        return _random.NextDouble();
    }

    public DovudazRandom DeepClone() => new(this);
}
