namespace Custom;

/// <summary>The ribbon of a won level. Its animation clip calls these methods for the fanfare and the fireworks.</summary>
/// <param name="sky">Parent of the fireworks.</param>
public sealed class ClearRibbon(Thing sky) : Trait
{
    private const float RiseSeconds = 0.3f; // time for a firework to rise; matches the whistle in its sound

    public void Enter() => World.Sounds.Play("level_complete");

    public void Firework1() => Fire(1, new(-190, 330));

    public void Firework2() => Fire(2, new(180, 400));

    private void Fire(int number, Vector2 place)
    {
        World.Sounds.Play($"level_complete_firework{number}");
        EffectHandler.CreateEffect($"Firework{number}", sky, sky.FromWorld(Thing.WorldPosition))?.Thing.SlideTo(place, RiseSeconds);
    }
}
