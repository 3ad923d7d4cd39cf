namespace Custom;

/// <summary>Effects that mark tiles of the board.</summary>
public static class Markers
{
    private const float CellMark = 94; // size of the frame around a marked cell, slightly larger than the cell

    public static void Register(World world)
    {
        var pictures = world.Pictures;
        Add("SelectBlock", 0, () => EffectPart.Part(pictures["effect_select"], CellMark, (mark, _) =>
        {
            mark.Scale = new(0.88f);
            mark.ScaleTo(1.04f, 0.12f).Then(() => Breathe(mark, 1.05f, 0.7f));
        }, tint: "#FFF2A8"), below: Layer.PIECE);
        Add("KeyCursor", 0, () => EffectPart.Part(pictures["focus"], CellMark));
        Add("SwitchTarget", 0, () => EffectPart.Part(pictures["effect_select"], CellMark, (mark, opacity) =>
        {
            opacity.Value = 0.5f;
            Breathe(mark, 0.94f, 0.5f);
        }, tint: "#7FF0FF"));
        Add("LayerAlarm", 3.5f, () => EffectPart.Part(pictures["effect_select"], CellMark, (_, opacity) =>
        {
            opacity.Value = 0;
            opacity.FadeTo(0.9f, 0.55f).With(Ease.InOutSine).Repeat(6, back: true);
        }, tint: "#FFD23F"));
        Add("GravityArrow", 1.3f, () => EffectPart.Part(pictures["effect_gravity_arrow"], 84, (arrow, opacity) =>
        {
            opacity.Value = 0;
            arrow.SlideBy(new(0, 30), 1.3f);
            new Sequence().Add(opacity.FadeTo(1, 0.2f)).Pause(0.7f).Add(opacity.FadeTo(0, 0.4f));
        }));
        Add("BlockSwipe", 0.24f, () => EffectPart.Part(pictures["effect_swipe"] with { Pivot = new(0.5f, 0.25f) }, 168, (swipe, opacity) =>
        {
            opacity.Value = 0;
            swipe.ScaleTo(new Vector2(1.08f, 1), 0.24f);
            new Sequence().Add(opacity.FadeTo(1, 0.06f)).Add(opacity.FadeTo(0, 0.18f));
        }));
        Add("TwoTwoTarget", 0, () => EffectPart.Part(pictures["effect_target"], 96, (target, _) =>
        {
            target.Scale = new(1.5f);
            target.ScaleTo(1, 0.18f).Then(() => Breathe(target, 0.92f, 0.3f));
            target.TurnBy(90, 1).With(Ease.Linear).Repeat(20); // turns for 20 seconds, longer than any rocket flies
        }));
        Add("BossLanding", 0.6f, () => EffectPart.Part(pictures["boss_landing"], 84, (landing, opacity) =>
        {
            opacity.Value = 0;
            opacity.FadeTo(1, 0.12f);
            Breathe(landing, 0.94f, 0.15f);
        }), below: Layer.BOSS);
        if (world.Templates.Find("SpecialHint") is { } hint)
            hint.Finish = effect => { effect.Add(HintArrow(pictures, above: true)); effect.Add(HintArrow(pictures, above: false)); };

        void Add(string name, float seconds, Func<Thing> part, Layer? below = null) => world.Templates.Add(name, () =>
        {
            var group = below is { } layer ? new() { SortingLayer = "Game", Order = (int)layer - 1 } : new SortGroup { SortingLayer = "GameEffect" };
            return new(name, group, new EffectHandler(seconds)) { part() };
        });
    }

    private static Thing HintArrow(Pictures pictures, bool above) =>
        EffectPart.Part(pictures["effect_hint_arrow"], 32, (arrow, _) =>
        {
            arrow.Angle = above ? 180 : 0;
            arrow.Position = new(0, above ? 32 : -32);
            arrow.SlideTo(new(0, above ? 19 : -19), 0.4f).With(Ease.InOutSine).Repeat(-1, back: true);
        });

    private static void Breathe(Thing mark, float scale, float seconds)
    {
        mark.Scale = Vector2.One;
        mark.ScaleTo(scale, seconds).With(Ease.InOutSine).Repeat(-1, back: true);
    }
}
