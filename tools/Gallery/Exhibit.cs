using System.Numerics;
using Coppermere.Loop;
using Coppermere.Stage;

namespace Coppermere.Gallery;

/// <summary>A picture, text, animation or screen that the gallery can show.</summary>
/// <param name="Name">Unique name that begins with the subject, such as "map/events".</param>
/// <param name="Description">One line that describes what to look for.</param>
/// <param name="Show">Adds the exhibit to an empty world.</param>
/// <param name="Seconds">Seconds until the screenshot is taken, if the gallery draws the exhibit into a file.</param>
internal sealed record Exhibit(string Name, string Description, Action<World> Show, float Seconds = 1)
{
    private static readonly Color Background = Color.Parse("#7FA8B8");

    /// <summary>Name of the popup that the exhibit opens, or null.</summary>
    public string? Popup { get; init; }

    /// <summary>Creates an exhibit on a plain background. Its positions and sizes are in interface units.</summary>
    public static Exhibit OnCanvas(string name, string description, Action<Thing> show, float seconds = 1) =>
        new(name, description, world => ShowOnCanvas(world, show), seconds);

    /// <summary>Adds a click to the exhibit.</summary>
    /// <param name="position">Position in interface units, relative to the center of the screen.</param>
    /// <param name="after">Seconds from the opening of the exhibit to the click.</param>
    public Exhibit Click(Vector2 position, float after = 1) =>
        Click(world => world.Scenes.Active.Root.FindBelow<Canvas>()!.Thing.PointToWorld(position), after);

    /// <inheritdoc cref="Click(Vector2, float)"/>
    /// <param name="find">Returns the position in world coordinates.</param>
    /// <param name="after">Seconds from the opening of the exhibit to the click.</param>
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
        var position = find(world);
        world.Input.ReportDown(position);
        world.Input.ReportUp(position);
    }

    private static void ShowOnCanvas(World world, Action<Thing> show)
    {
        var canvas = new Thing("Canvas", new Canvas())
        {
            new Thing("Paint", Box.Fill(), new Image(world.Pictures.Plain) { Tint = Background, SortingLayer = "Background" }),
        };
        world.Scenes.Active.Root.Add(canvas);
        show(canvas);
    }
}
