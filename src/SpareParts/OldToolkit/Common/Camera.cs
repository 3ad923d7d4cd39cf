namespace Coppermere.OldToolkit;

/// <summary>
/// What a screen knows of its view. The stage has one view for all: a camera tells how large that is, and how high its screen
/// lies above others.
/// </summary>
public sealed class Camera : Trait
{
    private const string MainName = "Main Camera";

    /// <summary>Higher ones cover lower ones. A screen that is sorted by nobody stays at 0.</summary>
    public float Depth
    {
        get => Thing.FindAbove<SortGroup>()?.Order ?? 0;
        set
        {
            if (Thing.FindAbove<SortGroup>() is { } screen) screen.Order = (int)value;
        }
    }

    /// <summary>For whatever lies in no screen.</summary>
    public static Camera Main
    {
        get
        {
            var lasting = Stage.World.Current.Scenes.Lasting.Root;
            if (lasting.Child(MainName) is not { } thing) lasting.Add(thing = new(MainName, new Camera()));
            return thing.Find<Camera>()!;
        }
    }

    /// <summary>Of the world, all that is seen.</summary>
    public Rect View => Rect.Around(Vector2.Zero, World.Screen);

    /// <summary>Half the height of the view.</summary>
    public float OrthographicSize => View.Height / 2;

    public float Aspect => View.Width / View.Height;
}
