namespace Custom;

/// <summary>Explosion along a line, vertical unless it is rotated. Light flashes along the line, and two streaks of juice shoot to its ends.</summary>
public sealed class Streaks : Trait
{
    private const float Length = 304;
    private const float Thickness = 76; // width of the light flash
    private const float FlashSeconds = 0.3f;
    private const float DefaultReach = 378; // distance to each end if none is given: half the height of a large board

    private readonly Thing _light;
    private readonly End[] _ends;

    private Streaks(Thing light, End[] ends) => (_light, _ends) = (light, ends);

    public static void Complete(Thing effect, Pictures pictures, FruitColor color)
    {
        var light = EffectPart.Part(pictures["effect_beam"], Thickness, (beam, _) => beam.Angle = 90, glows: true);
        var particles = effect.Children[0];
        var copiedParticles = new Thing(particles.Name, particles.Find<ParticleEmitter>()!.CreateCopy()) { Scale = particles.Scale };
        End[] ends = [new(pictures, color, particles, 0), new(pictures, color, copiedParticles, 180)];
        effect.Add(light);
        foreach (var end in ends) effect.Add(end.Thing);
        effect.Add(new Streaks(light, ends));
    }

    /// <param name="up">Distance to the upper end of the line, in board units.</param>
    /// <param name="down">Distance to the lower end.</param>
    /// <param name="speed">Speed of the streaks, in board units per second.</param>
    public void Shoot(float up, float down, float speed)
    {
        World.Motions.Stop(Thing);
        _light.Position = new(0, (up - down) / 2);
        var length = (up + down) / Length;
        Thing.Run(1, 0, FlashSeconds, thickness => _light.Scale = new(length, thickness)).From(1);
        Fly(_ends[0], up, speed);
        Fly(_ends[1], down, speed);
    }

    protected override void OnEnabled() => Shoot(DefaultReach, DefaultReach, 4 * DefaultReach);

    protected override void OnDisabled() => World.Motions.Stop(Thing);

    private void Fly(End end, float reach, float speed) =>
        Thing.Run(0, reach + Length, (reach + Length) / speed, distance => end.Show(distance, reach)).With(Ease.Linear).From(0);

    /// <summary>Streak, with the particles that it leaves behind.</summary>
    private sealed class End
    {
        private readonly Thing _streak;
        private readonly Thing _particles;

        public End(Pictures pictures, FruitColor color, Thing particles, float angle)
        {
            _streak = EffectPart.Part(pictures["line" + color.Name] with { Pivot = new(0.5f, 0) }, Length);
            _particles = particles;
            Thing = new("End") { _streak, particles };
            Thing.Angle = angle;
        }

        public Thing Thing { get; }

        /// <param name="distance">Distance that the head would have covered if nothing stopped it.</param>
        /// <param name="reach">Distance at which the head stops, and the tail catches up with it.</param>
        public void Show(float distance, float reach)
        {
            var (head, tail) = (Math.Min(distance, reach), Math.Clamp(distance - Length, 0, reach));
            (_streak.Position, _streak.Scale) = (new(0, tail), new(1, (head - tail) / Length));
            _particles.Position = new(0, head);
            _particles.Find<ParticleEmitter>()!.HasStoppedEmitting = distance >= reach;
        }
    }
}
