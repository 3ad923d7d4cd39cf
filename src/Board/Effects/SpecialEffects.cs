namespace Custom;

/// <summary>Animations of special pieces that explode or merge.</summary>
internal static class SpecialEffects
{
    public static void Register(World world)
    {
        var pictures = world.Pictures;
        foreach (var color in FruitColor.All)
        {
            Complete("LinePieceEffect" + color.Name, effect => Streaks.Complete(effect, pictures, color));
            Complete("BombBombCombine" + color.Name, effect =>
            {
                effect.Add(SwellingBomb(pictures["block_bomb_" + color.Letter]));
                effect.Add(SwellingBomb(pictures["block_bomb_" + color.Letter], isHot: true));
            });
        }

        Complete("RainbowBeam", effect => Beam.Complete(effect, pictures));
        Complete("RainbowRainbow", effect =>
        {
            effect.Add(EffectPart.Part(pictures["effect_rays"], 420, (rays, opacity) =>
            {
                rays.Scale = new(0.2f);
                rays.ScaleTo(1.3f, 1.45f).With(Ease.InQuad);
                rays.TurnBy(174, 1.45f).With(Ease.Linear);
                opacity.FadeTo(0, 0.15f).After(1.45f);
            }, glows: true));
            effect.Add(EffectPart.Part(pictures["block_special"], 150, (fruit, opacity) =>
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

    // Bomb that grows in three steps while light flies to it. Then it stands still and starts to glow.
    private static Thing SwellingBomb(Picture picture, bool isHot = false) => EffectPart.Part(picture, 165, (bomb, opacity) =>
    {
        bomb.Scale = new(0.8f);
        new Sequence()
            .Add(bomb.ScaleTo(1.2f, 0.2f).With(Ease.OutBack))
            .Add(bomb.ScaleTo(1.55f, 0.2f).With(Ease.OutBack))
            .Add(bomb.ScaleTo(2, 0.22f).With(Ease.OutBack));
        bomb.Shake(3, 0.62f, vibrations: 19);
        if (isHot)
        {
            opacity.Value = 0;
            opacity.FadeTo(1, 0.3f).With(Ease.InQuad).After(0.45f);
        }
        opacity.FadeTo(0, 0.05f).After(0.81f);
    }, glows: isHot);
}
