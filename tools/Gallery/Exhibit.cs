using System.Numerics;
using Coppermere.Loop;
using Coppermere.Stage;

namespace Coppermere.Gallery;

/// <summary>Something to look at.</summary>
/// <param name="Name">Its subject, a slash, and itself.</param>
/// <param name="What">One line that tells what to look for.</param>
/// <param name="Show">Puts it into an empty world.</param>
/// <param name="Seconds">When its picture is taken.</param>
internal sealed record Exhibit(string Name, string What, Action<World> Show, float Seconds = 1)
{
    private static readonly Color Wall = Color.Parse("#7FA8B8");

    /// <summary>The name of the popup that it opens, if there is one.</summary>
    public string? Popup { get; init; }

    /// <summary>One that hangs on a plain wall, in the units of the interface.</summary>
    public static Exhibit OnWall(string name, string what, Action<Thing> show, float seconds = 1) => new(name, what, world => Hang(world, show), seconds);

    /// <summary>The same, with a click.</summary>
    /// <param name="place">From the middle of the screen.</param>
    /// <param name="after">In seconds.</param>
    public Exhibit Click(Vector2 place, float after = 1) => Click(world => world.Scenes.Active.Root.FindBelow<Canvas>()!.Thing.PointToWorld(place), after);

    /// <inheritdoc cref="Click(Vector2, float)"/>
    /// <param name="find">Tells the place, in the world.</param>
    /// <param name="after">In seconds.</param>
    public Exhibit Click(Func<World, Vector2> find, float after = 1) => this with
    {
        Show = world =>
        {
            Show(world);
            Click(world, find, after).Forget();
        },
    };

    private static async Task Click(World world, Func<World, Vector2> find, float after)
    {
        await world.Waits.Seconds(after);
        var place = find(world);
        world.Input.ReportDown(place);
        world.Input.ReportUp(place);
    }

    private static void Hang(World world, Action<Thing> show)
    {
        var canvas = new Thing("Wall", new Canvas())
        {
            new Thing("Paint", Box.Fill(), new Image(world.Pictures.Plain) { Tint = Wall, SortingLayer = "Background" }),
        };
        world.Scenes.Active.Root.Add(canvas);
        show(canvas);
    }
}
