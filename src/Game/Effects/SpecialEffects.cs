namespace Custom;

/// <summary>What moves in a way of its own when special pieces go off or come together.</summary>
internal static class SpecialEffects
{
    private const float StreakSpeed = 1680; // board units a second: as fast as the tiles burst
    private const float StreakSeconds = 0.25f; // from when it has its whole length
    private const float StreakHeight = 304;
    private const float BeamHeight = 84;
    private const float BoardLength = 9 * 84;
    private const float Columns = 76;
    private const float Rows = 84;
    private const float SecondBand = 0.5f; // seconds between the rows and the columns of a wide cross

    public static void Register(World world)
    {
        var pictures = world.Pictures;
        foreach (var color in FruitColor.All)
        {
            Complete("LinePieceEffect" + color.Name, effect => ShootBothWays(effect, pictures, color, 0, Vector2.Zero));
            Complete("LineBomb" + color.Name, effect =>
            {
                for (var i = -1; i <= 1; i++) ShootBothWays(effect, pictures, color, 90, new(0, i * Rows));
                for (var i = -1; i <= 1; i++) ShootBothWays(effect, pictures, color, 0, new(i * Columns, 0), SecondBand);
            });
            Complete("BombBombCombine" + color.Name, effect => effect.Add(SwellingBomb(pictures["block_bomb_" + color.Letter])));
        }

        Complete("RainbowBeam", effect => Beam.Complete(effect, pictures));
        Complete("RainbowRainbow", effect =>
        {
            effect.Add(Moving.Part(pictures["effect_rays"], 420, "#FFFFFF", (rays, opacity) =>
            {
                rays.Scale = new(0.2f);
                rays.ScaleTo(1.3f, 1.45f).With(Ease.InQuad);
                rays.TurnBy(174, 1.45f).With(Ease.Linear);
                opacity.FadeTo(0, 0.15f).After(1.45f);
            }, glows: true));
            effect.Add(Moving.Part(pictures["block_special"], 150, "#FFFFFF", (fruit, opacity) =>
            {
                fruit.Scale = new(0.5f);
                fruit.ScaleTo(1.7f, 1.45f).With(Ease.InQuad);
                fruit.TurnBy(1440, 1.45f).With(Ease.InQuad);
                opacity.FadeTo(0, 0.06f).After(1.45f);
            }));
        });

        void Complete(string name, Action<Thing> add)
        {
            if (world.Templates.Find(name) is { } template) template.Finish = add;
        }
    }

    // Upright unless turned.
    private static void ShootBothWays(Thing effect, Pictures pictures, FruitColor color, float angle, Vector2 place, float delay = 0)
    {
        effect.Add(Moving.Part(pictures["effect_beam"], BeamHeight, "#FFFFFF", (beam, opacity) =>
        {
            (beam.Angle, beam.Position) = (angle + 90, place);
            beam.Scale = new(BoardLength / pictures["effect_beam"].Size.X, 0.9f);
            beam.ScaleTo(new Vector2(beam.Scale.X, 0), 0.3f).After(delay);
            if (delay == 0) return;
            opacity.Value = 0;
            new Sequence().Pause(delay).Call(() => opacity.Value = 1);
        }, glows: true));
        foreach (var turn in (ReadOnlySpan<float>)[angle, angle + 180])
        {
            var way = Vector2.Transform(Vector2.UnitY, Matrix3x2.CreateRotation(float.DegreesToRadians(turn)));
            effect.Add(Moving.Part(pictures["line" + color.Name] with { Pivot = new(0.5f, 0) }, StreakHeight, "#FFFFFF", (streak, opacity) =>
            {
                (streak.Angle, streak.Position) = (turn, place);
                streak.Scale = new(1, 0);
                streak.ScaleTo(Vector2.One, StreakHeight / StreakSpeed).With(Ease.Linear).After(delay); // its head keeps the speed
                streak.SlideBy(way * StreakSpeed * StreakSeconds, StreakSeconds).With(Ease.Linear).After(delay + StreakHeight / StreakSpeed);
                opacity.FadeTo(0, StreakSeconds).After(delay + StreakHeight / StreakSpeed);
            }));
        }
    }

    private static Thing SwellingBomb(Picture picture) => Moving.Part(picture, 165, "#FFFFFF", (bomb, opacity) =>
    {
        bomb.Scale = new(0.6f);
        new Sequence()
            .Add(bomb.ScaleTo(1.2f, 0.3f).With(Ease.OutBack))
            .Add(bomb.ScaleTo(1.5f, 0.3f).With(Ease.OutBack))
            .Add(bomb.ScaleTo(1.9f, 0.3f).With(Ease.OutBack));
        bomb.Shake(3, 1, vibrations: 30);
        opacity.FadeTo(0, 0.05f).After(0.98f);
    });
}
