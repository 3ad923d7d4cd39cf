using System.Numerics;
using Coppermere.Stage;

namespace VelModule.Utility;

public static class TransformExtension
{
    /// <summary>Changes the layer of the thing and of all its descendants.</summary>
    public static void ChangeLayersRecursively(this Thing thing, string name)
    {
        thing.Layer = name;
        foreach (var child in thing.Children) child.ChangeLayersRecursively(name);
    }

    /// <summary>Returns all names from the root to the thing, separated by slashes.</summary>
    public static string GetFullName(this Thing thing) => thing.ToString();

    /// <summary>Resets position, depth, scale and rotation.</summary>
    public static void SetDefault(this Thing thing)
    {
        thing.Position = Vector2.Zero;
        thing.Depth = 0;
        thing.Scale = Vector2.One;
        thing.Angle = 0;
    }
}

public static class RectTransformExtension
{
    /// <summary>Returns the area of the box in the world. Only correct for boxes that aren't rotated.</summary>
    public static Rect GetBounds(this Box box)
    {
        var (lowerLeft, upperRight) = (box.Thing.PointToWorld(new(box.Rect.X, box.Rect.Y)), box.Thing.PointToWorld(new(box.Rect.Right, box.Rect.Top)));
        return Rect.Around((lowerLeft + upperRight) / 2, upperRight - lowerLeft);
    }
}

public static class TextMeshExtension
{
    public static void SetSortingOrder(this Label text, int order) => text.Order = order;

    public static int GetSortingOrder(this Label text) => text.Order;
}
