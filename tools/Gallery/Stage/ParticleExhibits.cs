using System.Numerics;
using Coppermere.Stage;

namespace Coppermere.Gallery.Stage;

internal static class ParticleExhibits
{
    private const float Zoom = 200; // twice as large as on the board
    private const float Again = 1.2f; // seconds

    private static readonly Color Gold = Color.Parse("#FFD23F"), Cream = Color.Parse("#FFF2A8"), Light = Color.Parse("#FF9C92"), Red = Color.Parse("#F23B4E");
    private static readonly Color[] Mix = [Red, Color.Parse("#FFCB1F"), Color.Parse("#5CC63A"), Color.Parse("#3A8DF2"), Color.Parse("#A54BE0")];

    public static readonly Exhibit[] All =
    [
        Exhibit.OnWall("particles/bursts", "a fruit bursts, a bush rustles, a present opens, a rocket starts", ShowBursts, seconds: 0.6f),
        Exhibit.OnWall("particles/trail", "stars stay behind a duck, and end when it has arrived", ShowTrail, seconds: 1.6f),
    ];

    private static void ShowBursts(Thing canvas)
    {
        var pictures = canvas.World.Pictures;
        Throw(-170, 350,
            Still(BitStyle.Still, "splash", Red, (46, 112), 0.26f),
            new(BitStyle.Wet, [pictures["effect_juice_r"]], [Color.White]) { Count = 8, Speed = (120, 360), Gravity = 900, Life = (0.32f, 0.5f), Size = (25, 9) },
            new(BitStyle.Solid, [pictures["effect_bit_r"]], [Color.White]) { Count = 3, Speed = (90, 250), Spin = 420, Gravity = 1000, Life = (0.45f, 0.62f), Size = (25, 16) },
            new(BitStyle.Spark, [pictures["effect_spark"]], [Light]) { Count = 4, Speed = (160, 300), Life = (0.2f, 0.34f), Size = (24, 4) },
            Still(BitStyle.Flash, "glow", Light, (60, 150), 0.2f));
        Throw(170, 350,
            Still(BitStyle.Smoke, "puff", Color.Parse("#E4F7C8"), (40, 108), 0.26f),
            new(BitStyle.Light, [pictures["effect_leaf"]], [Color.White]) { Count = 10, Speed = (60, 320), Spin = 90, Gravity = 260, Life = (0.5f, 0.85f), Size = (27, 18), Oval = new(36, 36) });
        Throw(-170, -100,
            Still(BitStyle.Flash, "rays", Color.Parse("#FFC83A"), (80, 170), 0.5f) with { Spin = 80, Alpha = 0.75f },
            new(BitStyle.Confetti, [.. Enumerable.Range(1, 4).Select(i => pictures[$"effect_confetti_{i}"])], Mix)
            {
                Count = 13, Speed = (80, 340), Spin = 200, Gravity = 380, Life = (0.6f, 0.95f), Size = (17, 13), Oval = new(46, 50),
            },
            Still(BitStyle.Flash, "ring", Gold, (70, 160), 0.32f));
        Throw(170, -100,
            new(BitStyle.Smoke, [pictures["effect_puff"]], [Color.Parse("#FFF3E0")])
            {
                Count = 8, Speed = (90, 190), Spin = 40, Gravity = 60, Life = (0.3f, 0.55f), Size = (20, 56), Oval = new(30, 10), Heading = Heading.Down,
            },
            new(BitStyle.Spark, [pictures["effect_spark"]], [Color.Parse("#FFE27A"), Color.Parse("#FF9A3C")])
            {
                Count = 9, Speed = (160, 330), Gravity = 300, Life = (0.2f, 0.35f), Size = (27, 4), Heading = Heading.Down,
            });

        Bits Still(BitStyle style, string picture, Color color, (float From, float To) size, float seconds) =>
            new(style, [pictures["effect_" + picture]], [color]) { Count = 1, Heading = Heading.Nowhere, Life = (seconds, seconds), Size = size, SizeVariety = (1, 1) };

        void Throw(float x, float y, params Bits[] bits)
        {
            var effect = new Thing("Effect", new Burst(bits)) { Position = new(x, y), Scale = new(Zoom) };
            canvas.Add(effect);
            new Sequence().Pause(Again).Call(() => (effect.Active, effect.Active) = (false, true)).Repeat(-1);
        }
    }

    private static void ShowTrail(Thing canvas)
    {
        var pictures = canvas.World.Pictures;
        var trail = new Burst(
            new(BitStyle.Solid, [pictures["effect_star"]], [Gold]) { Rate = 26, Speed = (10, 50), Spin = 200, Gravity = 90, Life = (0.4f, 0.7f), Size = (17, 5), StaysBehind = true },
            new(BitStyle.Spark, [pictures["effect_spark"]], [Cream]) { Rate = 30, Speed = (10, 40), Life = (0.3f, 0.6f), Size = (22, 3), Oval = new(36, 36), StaysBehind = true });
        var duck = new Thing("Duck", trail) { new Thing("Body", new Sprite(pictures["sinker1"])) };
        (duck.Position, duck.Scale) = (new(-250, -400), new(Zoom));
        canvas.Add(duck);
        duck.JumpTo(new(200, 400), 150, 1).With(Ease.InOutQuad).Then(() => trail.IsDrying = true);
    }
}
