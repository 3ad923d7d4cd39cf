using System.Runtime.InteropServices;

namespace Coppermere.Stage;

/// <summary>Draws a particle effect, which plays from its beginning each time the emitter is enabled.</summary>
public sealed class ParticleEmitter(params ParticleGroup[] groups) : Drawable
{
    private const float FullCircle = 360;
    private const float Slant = 55; // largest deviation in degrees for particles that start up or down

    private readonly List<Particle> _particles = [];
    private readonly float[] _due = new float[groups.Length]; // for each group with a rate: share of the next particle that is already due
    private readonly int[] _emitted = new int[groups.Length];
    private float _age;

    /// <summary>No particle is left, and no more will come.</summary>
    public bool HasEnded { get; private set; }

    /// <summary>Emits no new particles. Existing ones stay until their life ends.</summary>
    public bool HasStoppedEmitting { get; set; }

    /// <summary>Creates a new emitter with the same groups of particles.</summary>
    public ParticleEmitter CreateCopy() => new(groups);

    protected override void OnEnabled()
    {
        _particles.Clear();
        Array.Clear(_due);
        Array.Clear(_emitted);
        _age = 0;
        HasEnded = HasStoppedEmitting = false;
    }

    protected override void OnAnimate() => Advance(Clock.Delta);

    protected override void Draw(Painter painter)
    {
        if (_age == 0) Advance(0); // an effect that was enabled late in the frame already shows its first particles
        var toWorld = Thing.ToWorld;
        foreach (ref readonly var particle in CollectionsMarshal.AsSpan(_particles)) particle.Draw(painter, groups[particle.GroupIndex], toWorld, Tint);
    }

    private void Advance(float seconds)
    {
        var particles = CollectionsMarshal.AsSpan(_particles);
        var kept = 0;
        for (var i = 0; i < particles.Length; i++)
            if (particles[i].Move(groups[particles[i].GroupIndex], seconds)) particles[kept++] = particles[i];
        _particles.RemoveRange(kept, _particles.Count - kept);

        var hasMore = false;
        for (var i = 0; i < groups.Length && !HasStoppedEmitting; i++) hasMore |= Emit(i, groups[i], seconds);
        _age += seconds;
        HasEnded = !hasMore && _particles.Count == 0;
    }

    // Returns whether more particles will come.
    private bool Emit(int index, ParticleGroup group, float seconds)
    {
        var time = _age - group.Delay;
        if (time < 0) return true;
        if (group.Rate <= 0)
        {
            while (_emitted[index] < group.Count) Emit(index, group);
            return false;
        }
        if (time > group.Seconds) return false;
        _due[index] += group.Rate * seconds;
        for (; _due[index] >= 1; _due[index]--) Emit(index, group);
        return true;
    }

    private void Emit(int index, ParticleGroup group)
    {
        var number = _emitted[index]++;
        var share = group.Rate > 0 ? Random.Shared.NextSingle() : (number + Random.Shared.NextSingle()) / group.Count;
        var angle = group.Heading switch
        {
            Heading.Up => 90 + Slant * (2 * share - 1),
            Heading.Down => -90 + Slant * (2 * share - 1),
            _ => FullCircle * share,
        };
        _particles.Add(Particle.Create((byte)index, group, number, angle, Thing.WorldPosition));
    }
}
