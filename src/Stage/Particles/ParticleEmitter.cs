using System.Runtime.InteropServices;

namespace Coppermere.Stage;

/// <summary>Throws the particles of an effect whenever it is enabled, and draws them.</summary>
public sealed class ParticleEmitter(params ParticleGroup[] kinds) : Drawable
{
    private const float FullCircle = 360;
    private const float Slant = 55; // largest deviation in degrees for particles that start up or down

    private readonly List<Particle> _bits = [];
    private readonly float[] _due = new float[kinds.Length]; // fractions of particles that are due, for each kind with a rate
    private readonly int[] _thrown = new int[kinds.Length];
    private float _age;

    /// <summary>All particles are gone, and no more will come.</summary>
    public bool HasEnded { get; private set; }

    /// <summary>Throws no new particles. Existing ones live on to their end.</summary>
    public bool HasStoppedEmitting { get; set; }

    /// <summary>Creates another effect with the same particles.</summary>
    public ParticleEmitter CreateCopy() => new(kinds);

    protected override void OnEnabled()
    {
        _bits.Clear();
        Array.Clear(_due);
        Array.Clear(_thrown);
        _age = 0;
        HasEnded = HasStoppedEmitting = false;
    }

    protected override void OnAnimate() => Advance(Clock.Delta);

    protected override void Draw(Painter painter)
    {
        if (_age == 0) Advance(0); // an effect that was enabled late in the frame already shows its first particles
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

        var hasMore = false;
        for (var i = 0; i < kinds.Length && !HasStoppedEmitting; i++) hasMore |= Throw(i, kinds[i], seconds);
        _age += seconds;
        HasEnded = !hasMore && _bits.Count == 0;
    }

    // Returns whether more particles will come.
    private bool Throw(int kind, ParticleGroup bits, float seconds)
    {
        var time = _age - bits.Delay;
        if (time < 0) return true;
        if (bits.Rate <= 0)
        {
            while (_thrown[kind] < bits.Count) Throw(kind, bits);
            return false;
        }
        if (time > bits.Seconds) return false;
        _due[kind] += bits.Rate * seconds;
        for (; _due[kind] >= 1; _due[kind]--) Throw(kind, bits);
        return true;
    }

    private void Throw(int kind, ParticleGroup bits)
    {
        var number = _thrown[kind]++;
        var share = bits.Rate > 0 ? Random.Shared.NextSingle() : (number + Random.Shared.NextSingle()) / bits.Count;
        var angle = bits.Heading switch
        {
            Heading.Up => 90 + Slant * (2 * share - 1),
            Heading.Down => -90 + Slant * (2 * share - 1),
            _ => FullCircle * share,
        };
        _bits.Add(Particle.Create((byte)kind, bits, number, angle, Thing.WorldPosition));
    }
}
