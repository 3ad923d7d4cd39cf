namespace Custom;

/// <summary>The mascot, a baker's squirrel. Waits in a glow on the level to play next.</summary>
public sealed class LevelCharacter : Part
{
    private const float BreathSeconds = 2.6f;
    private const float WaveInterval = 7;
    private const float WaveSeconds = 1.2f;

    private readonly Thing _mascot = new("Mascot", new Box(136, 163, 4, 98) { Pivot = new(0.5f, 0) });

    public LevelCharacter() : base("Character", Box.Bottom(200, 180), new SortGroup { Order = MapOrder.Character })
    {
        _mascot.Add(new Thing("Body", Box.Fill(), new Image(SeasonalPictures.Of("mascot_map")) { TakesTouches = false }, new Idle(Animate))
        {
            new StreakCrown(Box.Top(58, 58, y: -25)),
        });
        Add(new Thing("Glow", Box.Fill(), new Image("stage_glow") { TakesTouches = false }, new Idle(Glow)), _mascot);
    }

    public async Task MoveCharacterToLevel(Vector2 place, float seconds)
    {
        await _mascot.ScaleTo(new Vector2(1.1f, 0.85f), 0.1f); // the mascot crouches before the jump
        _ = _mascot.ScaleTo(1, 0.2f);
        await Thing.JumpTo(Thing.Position + place - Thing.Box!.Offset, height: 90, seconds);
        Thing.Box.Offset = place; // the window may have changed its height during the jump
        await _mascot.PunchScale(new(0.08f, -0.12f), 0.3f, swings: 2);
    }

    private static void Glow(Thing thing, float seconds) => thing.Scale = new(1 + 0.06f * Wave(seconds));

    /// <summary>Makes the mascot breathe, and wave from time to time.</summary>
    private static void Animate(Thing thing, float seconds)
    {
        thing.Scale = new(1 - 0.008f * Wave(seconds), 1 + 0.016f * Wave(seconds));
        var wave = seconds % WaveInterval - (WaveInterval - WaveSeconds);
        thing.Angle = wave < 0 ? 0 : 4 * MathF.Sin(wave / WaveSeconds * 6 * MathF.PI) * MathF.Sin(wave / WaveSeconds * MathF.PI);
    }

    private static float Wave(float seconds) => MathF.Sin(2 * MathF.PI * seconds / BreathSeconds);
}
