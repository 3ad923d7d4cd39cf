namespace VelModule.Utility;

/// <summary>Produces the same numbers as <c>new Random(seed)</c>, but can be copied in the middle of the sequence.</summary>
public sealed class SeededRandom : Random
{
    private const int Length = 55;
    private const int Lag = 21;
    private const int Golden = 161803398;

    private readonly int[] _table;
    private int _next;
    private int _nextBehind = Lag;

    public SeededRandom(int seed)
    {
        _table = new int[Length];
        Fill(seed == int.MinValue ? int.MaxValue : Math.Abs(seed));
    }

    private SeededRandom(SeededRandom source)
    {
        _table = [.. source._table];
        _next = source._next;
        _nextBehind = source._nextBehind;
    }

    /// <summary>Returns a copy that continues with the same numbers, independently of the original.</summary>
    public SeededRandom DeepClone() => new(this);

    public override int Next()
    {
        _next = (_next + 1) % Length;
        _nextBehind = (_nextBehind + 1) % Length;
        var number = _table[_next] - _table[_nextBehind];
        if (number == int.MaxValue) number--;
        if (number < 0) number += int.MaxValue;
        return _table[_next] = number;
    }

    public override int Next(int maxValue)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(maxValue);
        return (int)(Sample() * maxValue);
    }

    public override int Next(int minValue, int maxValue)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThan(minValue, maxValue);
        var range = (long)maxValue - minValue;
        return range <= int.MaxValue
            ? (int)(Sample() * range) + minValue
            : (int)((long)(WideSample() * range) + minValue);
    }

    public override double NextDouble() => Sample();

    public override void NextBytes(byte[] buffer)
    {
        ArgumentNullException.ThrowIfNull(buffer);
        NextBytes(buffer.AsSpan());
    }

    public override void NextBytes(Span<byte> buffer)
    {
        foreach (ref var value in buffer) value = (byte)Next();
    }

    protected override double Sample() => Next() * (1.0 / int.MaxValue);

    // A random number has only 31 bits. For wider ranges, a second one decides the sign of the first.
    private double WideSample()
    {
        var number = Next();
        if (Next() % 2 == 0) number = -number;
        return (number + (double)(int.MaxValue - 1)) / (2u * int.MaxValue - 1);
    }

    private void Fill(int seed)
    {
        var last = Golden - seed;
        var value = 1;
        _table[0] = last;
        for (var i = 1; i < Length; i++)
        {
            var index = Lag * i % Length;
            _table[index] = value;
            value = last - value;
            if (value < 0) value += int.MaxValue;
            last = _table[index];
        }

        for (var round = 0; round < 4; round++) Stir();
    }

    private void Stir()
    {
        for (var i = 1; i <= Length; i++)
        {
            var number = _table[i % Length] - _table[(i + 31) % Length];
            _table[i % Length] = number < 0 ? number + int.MaxValue : number;
        }
    }
}
