using System.Numerics;
using Coppermere.Stage;
using Custom;
using VelModule.TWPool;

namespace Coppermere.Gallery.Screens;

/// <summary>Three hundred fruits from an object pool. They are returned to the pool when they have landed.</summary>
internal sealed class PoolDemo : Trait
{
    private const int Fruits = 300;
    private const float Interval = 0.01f; // seconds between two fruits

    private static readonly string[] Names = ["block_r", "block_y", "block_g", "block_b", "block_p", "block_o"];

    private readonly Label _count = new("", 40, GameText.OnBlue);
    private int _falling;
    private float _wait;

    public static void Show(World world)
    {
        foreach (var name in Names) world.Templates.Add(name, () => new(name, new Sprite(world.Pictures[name])));
        world.Scenes.Active.Root.Add(new Thing("Sky", new Sprite(world.Pictures["bg_play_village"]), new PoolDemo()));
    }

    protected override void OnCreated() =>
        World.Scenes.Active.Root.Add(new Thing("Count", new Canvas { Order = 1 }) { new Thing("Text", new Box(680, 120, 0, 560), _count) });

    protected override void OnUpdate()
    {
        for (_wait += Clock.Delta; _wait >= Interval; _wait -= Interval)
            if (_falling < Fruits) Drop();
        _count.Write($"{_falling} of {Fruits} are in use");
    }

    private void Drop()
    {
        var fruit = Pool.GetItem(Names[Random.Shared.Next(Names.Length)], Thing)!;
        var x = (Random.Shared.NextSingle() - 0.5f) * 6.6f;
        fruit.Position = new(x, 6.8f);
        fruit.Angle = Random.Shared.Next(-40, 40);
        fruit.SlideTo(new Vector2(x, -6.8f), 3).With(Ease.InQuad).Then(() => Land(fruit));
        _falling++;
    }

    private void Land(Thing fruit)
    {
        Pool.Abandon(fruit);
        _falling--;
    }
}
