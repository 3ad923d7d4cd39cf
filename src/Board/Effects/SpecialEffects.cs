namespace Custom;

/// <summary>What moves in a way of its own when special pieces go off or come together.</summary>
internal static class SpecialEffects
{
    public static void Register(World world)
    {
        var pictures = world.Pictures;
        foreach (var color in FruitColor.All)
        {
            Complete("LinePieceEffect" + color.Name, effect => Streaks.Complete(effect, pictures, color));
            Complete("BombBombCombine" + color.Name, effect => effect.Add(SwellingBomb(pictures["block_bomb_" + color.Letter])));
        }

        Complete("RainbowBeam", effect => Beam.Complete(effect, pictures));
        Complete("RainbowRainbow", effect =>
        {
            effect.Add(Moving.Part(pictures["effect_rays"], 420, (rays, opacity) =>
            {
                rays.Scale = new(0.2f);
                rays.ScaleTo(1.3f, 1.45f).With(Ease.InQuad);
                rays.TurnBy(174, 1.45f).With(Ease.Linear);
                opacity.FadeTo(0, 0.15f).After(1.45f);
            }, glows: true));
            effect.Add(Moving.Part(pictures["block_special"], 150, (fruit, opacity) =>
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

    private static Thing SwellingBomb(Picture picture) => Moving.Part(picture, 165, (bomb, opacity) =>
    {
        bomb.Scale = new(0.6f);
        new Sequence()
            .Add(bomb.ScaleTo(1.2f, 0.15f).With(Ease.OutBack))
            .Add(bomb.ScaleTo(1.5f, 0.15f).With(Ease.OutBack))
            .Add(bomb.ScaleTo(1.9f, 0.15f).With(Ease.OutBack));
        bomb.Shake(3, 0.5f, vibrations: 15);
        opacity.FadeTo(0, 0.05f).After(0.46f);
    });
}
