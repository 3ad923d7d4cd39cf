/*
 * Fills a world with tiles, fruits and texts on a grid, all below one parent. Nothing is set in
 * motion until Move is called, so the same scene serves for idle and for busy frames.
 */
using System.Numerics;
using Coppermere.Stage;

namespace Coppermere.Benchmarks.Stage;

/// <summary>A scene with as many objects as a level shows: 200 pictures and 40 texts.</summary>
internal sealed class FullBoard : IDisposable
{
    private const int Columns = 10;
    private const int Pictures = 200;
    private const int Texts = 40;

    private static readonly string[] Fruits = ["block_b", "block_g", "block_o", "block_p", "block_r", "block_y"];
    private static readonly TextStyle Outlined = new("counter", Color.White, Color.Black);

    private readonly Thing _board = new("Board") { Scale = new Vector2(1 / Picture.PerWorldUnit) };

    public FullBoard()
    {
        for (var i = 0; i < Pictures / 2; i++) Add(new Thing("Tile", new Sprite(World.Pictures["board_sell"])), i);
        // Since 7 % 6 is 1, the six pictures take turns, and neighbors in a row differ.
        for (var i = 0; i < Pictures / 2; i++) Add(new Thing("Fruit", new Sprite(World.Pictures[Fruits[i * 7 % 6]])), i);
        // Texts sit on every second tile, from 0 to 78, and every second text is outlined.
        for (var i = 0; i < Texts; i++) Add(new Thing("Count", new Label($"{i * 37}", 32, i % 2 == 0 ? Outlined : null)), i * 2);
        World.Scenes.Active.Root.Add(_board);
    }

    /// <summary>
    /// The initializer runs before the body of the constructor, which already needs the pictures.
    /// </summary>
    public World World { get; } = OpenWorld();

    /// <summary>Starts to move this number of fruits up and down.</summary>
    public void Move(int fruits)
    {
        foreach (var fruit in _board.Children.Where(thing => thing.Name == "Fruit").Take(fruits))
            fruit.SlideTo(fruit.Position + new Vector2(0, 84), 0.4f).Repeat(-1, back: true);
    }

    public void Dispose() => World.Dispose();

    private void Add(Thing thing, int tile)
    {
        // Centers the 10 × 10 grid on the parent: tile 0 is at (-342, -378) and tile 99 at (342,
        // 378).
        thing.Position = new((tile % Columns - (Columns - 1) / 2f) * 76, (tile / Columns - (Columns - 1) / 2f) * 84);
        // Cancels the scale of the parent, which is then left to act on the positions only.
        thing.Scale = new(Picture.PerWorldUnit);
        _board.Add(thing);
    }

    private static World OpenWorld()
    {
        var world = new World();
        Coppermere.Stage.Desktop.GameContent.Open(world);
        return world;
    }
}
