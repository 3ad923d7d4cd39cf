using System.Numerics;
using Coppermere.Stage;

namespace Coppermere.Gallery.Stage;

internal static class MotionExhibits
{
    private const float Second = 1;

    public static readonly Exhibit[] All =
    [
        Exhibit.OnWall("motion/eases", "each fruit goes its way in the same second", ShowEases),
        Exhibit.OnWall("motion/swings", "punch, tremble, jump; all come to rest where they were", ShowSwings),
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
        Thing Fruit(string picture, float y)
        {
            var fruit = new Thing(picture, new Box(152, 168, 0, y), new Image(canvas.World.Pictures[picture]));
            canvas.Add(fruit);
            return fruit;
        }

        Fruit("block_b", 400).PunchScale(new Vector2(0.4f), Second).Repeat(-1);
        Fruit("block_g", 150).Shake(20, Second, vibrations: 30).Repeat(-1);
        Fruit("block_y", -400).JumpTo(new(0, -400), 200, Second).Repeat(-1);
    }
}
