namespace Coppermere.OldToolkit;

/// <summary>Camera of a screen. All screens share one view, so a camera only knows the size of that view and the z-order of its screen.</summary>
public sealed class Camera : Trait
{
    private const string MainName = "Main Camera";

    /// <summary>Z-order of the camera's screen; higher ones cover lower ones. 0 if the screen has no <see cref="SortGroup"/>.</summary>
    public float Depth
    {
        get => Thing.FindAbove<SortGroup>()?.Order ?? 0;
        set
        {
            if (Thing.FindAbove<SortGroup>() is { } screen) screen.Order = (int)value;
        }
    }

    /// <summary>Camera for things that belong to no screen.</summary>
    public static Camera Main
    {
        get
        {
            var persistent = Stage.World.Current.Scenes.Persistent.Root;
            if (persistent.Child(MainName) is not { } thing) persistent.Add(thing = new(MainName, new Camera()));
            return thing.Find<Camera>()!;
        }
    }

    /// <summary>Visible part of the world.</summary>
    public Rect View => Rect.Around(Vector2.Zero, World.Screen);

    /// <summary>Half the height of the view, in world units.</summary>
    public float OrthographicSize => View.Height / 2;

    public float Aspect => View.Width / View.Height;
}
