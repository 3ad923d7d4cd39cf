using System.Numerics;
using Coppermere.Stage;

namespace Coppermere.Gallery.Stage;

internal static class MotionExhibits
{
    private const float Second = 1;

    public static readonly Exhibit[] All =
    [
        Exhibit.OnCanvas("motion/eases", "all easing functions", ShowEases),
        Exhibit.OnCanvas("motion/swings", "punches, shakes and jumps, which end where they started", ShowSwings),
        Exhibit.OnCanvas("motion/hint", "the animation of a hint", ShowHint, seconds: 1.6f),
        Exhibit.OnCanvas("motion/spline", "equal distances along a curve, and rotation in its direction", ShowSpline),
    ];

    private static void ShowEases(Thing canvas)
    {
        var pictures = canvas.World.Pictures;
        for (var i = 0; i < Ease.Named.Count; i++)
        {
            var (name, ease) = Ease.Named[i];
            var y = 580 - i * 53;
            var fruit = new Thing(name, new Box(44, 48, -130, y), new Image(pictures["block_r"]));
            canvas.Add(new Thing("Name", new Box(200, 40, -250, y), new Label(name, 24)));
            canvas.Add(fruit);
            fruit.SlideBy(new(400, 0), Second).With(ease).Repeat(-1, back: true);
        }
    }

    private static void ShowSwings(Thing canvas)
    {
        Fruit(canvas, "block_b", -200, 400).PunchScale(new Vector2(0.4f), Second).Repeat(-1);
        Fruit(canvas, "block_p", 0, 400).PunchPlace(new Vector2(0, 60), Second).Repeat(-1);
        Fruit(canvas, "block_o", 200, 400).PunchAngle(30, Second).Repeat(-1);
        Fruit(canvas, "block_g", -200, 100).Shake(20, Second, vibrations: 30).Repeat(-1);
        new Sequence().Add(Fruit(canvas, "block_r", 200, 100).Shake(50, 0.25f, vibrations: 15).With(Ease.OutCirc)).Pause(0.75f).Repeat(-1);
        Fruit(canvas, "block_y", -200, -400).JumpTo(new(200, -400), 200, Second, jumps: 2).Repeat(-1);
    }

    private static void ShowHint(Thing canvas)
    {
        var swingTwice = new Curve((0, 0, 0), (0.5f, 0.9f, 0.5f), (0.65f, 1, 0), (0.8f, 0.9f, 0), (0.95f, 1, 0), (1.1f, 0.9f, -0.5f), (1.6f, 0, 0)).AsEase();
        var (bomb, striped) = (Fruit(canvas, "block_two_bomb_g", -80, 0), Fruit(canvas, "block_two_line_b", 80, 0));
        new Sequence().Add(bomb.SlideBy(new(30, 0), 1.6f).With(swingTwice)).Join(bomb.ScaleTo(1.1f, 0.8f).Repeat(2, back: true)).Repeat(-1, back: true);
        new Sequence().Add(striped.TurnBy(-12, 1.6f).With(swingTwice)).Join(striped.ScaleTo(1.1f, 0.8f).Repeat(2, back: true)).Repeat(-1, back: true);
    }

    private static void ShowSpline(Thing canvas)
    {
        var line = new BezierSpline(new(-250, -450), new(-250, 100), new(400, -300), new(150, 50), new(-50, 330), new(-400, 0), new(-200, 450));
        var decorator = new SplineDecorator(line, 12, Item("block_two_line_b"), Item("block_r")) { LookForward = true };
        canvas.Add(new Thing("Line", line, decorator));
        decorator.Build();

        static Func<Thing> Item(string picture) => () => new(picture, new Box(57, 63), new Image(picture));
    }

    private static Thing Fruit(Thing canvas, string picture, float x, float y)
    {
        var fruit = new Thing(picture, new Box(152, 168, x, y), new Image(picture));
        canvas.Add(fruit);
        return fruit;
    }
}
