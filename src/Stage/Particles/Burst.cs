using System.Runtime.InteropServices;

namespace Coppermere.Stage;

/// <summary>Throws the bits of an effect whenever it comes to life, and draws them all.</summary>
public sealed class Burst(params Bits[] kinds) : Drawable
{
    private const float FullCircle = 360;
    private const float Slant = 55; // how far bits that go up or down may stray

    private readonly List<Bit> _bits = [];
    private readonly float[] _owed = new float[kinds.Length]; // of those that keep coming
    private readonly int[] _thrown = new int[kinds.Length];
    private float _age;

    /// <summary>Nothing is left to see, and nothing more will come.</summary>
    public bool HasEnded { get; private set; }

    /// <summary>No new bits; those in the air end as they would.</summary>
    public bool IsDrying { get; set; }

    /// <summary>Another one that throws the same.</summary>
    public Burst Again() => new(kinds);

    protected override void OnEnabled()
    {
        _bits.Clear();
        Array.Clear(_owed);
        Array.Clear(_thrown);
        _age = 0;
        HasEnded = IsDrying = false;
    }

    protected override void OnAnimate() => Advance(Clock.Delta);

    protected override void Draw(Painter painter)
    {
        if (_age == 0) Advance(0); // who throws in the last moment of a frame still sees it in that frame's picture
        var place = Thing.ToWorld;
        foreach (ref readonly var bit in CollectionsMarshal.AsSpan(_bits)) bit.Draw(painter, kinds[bit.Kind], place, Tint);
    }

    private void Advance(float seconds)
    {
        var bits = CollectionsMarshal.AsSpan(_bits);
        var kept = 0;
        for (var i = 0; i < bits.Length; i++)
            if (bits[i].Move(kinds[bits[i].Kind], seconds)) bits[kept++] = bits[i];
        _bits.RemoveRange(kept, _bits.Count - kept);

        var comes = false;
        for (var i = 0; i < kinds.Length && !IsDrying; i++) comes |= Throw(i, kinds[i], seconds);
        _age += seconds;
        HasEnded = !comes && _bits.Count == 0;
    }

    // Tells whether more are to come.
    private bool Throw(int kind, Bits bits, float seconds)
    {
        var time = _age - bits.Delay;
        if (time < 0) return true;
        if (bits.Rate <= 0)
        {
            while (_thrown[kind] < bits.Count) Throw(kind, bits);
            return false;
        }
        if (time > bits.Seconds) return false;
        _owed[kind] += bits.Rate * seconds;
        for (; _owed[kind] >= 1; _owed[kind]--) Throw(kind, bits);
        return true;
    }

    private void Throw(int kind, Bits bits)
    {
        var number = _thrown[kind]++;
        var share = bits.Rate > 0 ? Random.Shared.NextSingle() : (number + Random.Shared.NextSingle()) / bits.Count;
        var angle = bits.Heading switch
        {
            Heading.Up => 90 + Slant * (2 * share - 1),
            Heading.Down => -90 + Slant * (2 * share - 1),
            _ => FullCircle * share,
        };
        _bits.Add(Bit.Thrown((byte)kind, bits, number, angle, Thing.WorldPosition));
    }
}
