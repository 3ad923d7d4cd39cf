using System.Numerics;
using Coppermere.Stage;

namespace VelModule.Utility;

public static class TransformExtension
{
    /// <summary>The thing, and all below it.</summary>
    public static void ChangeLayersRecursively(this Thing thing, string name)
    {
        thing.Layer = name;
        foreach (var child in thing.Children) child.ChangeLayersRecursively(name);
    }

    /// <summary>The names from the root down, with strokes between them.</summary>
    public static string GetFullName(this Thing thing) => thing.ToString();

    /// <summary>In the middle of its parent, upright and as large as it is.</summary>
    public static void SetDefault(this Thing thing) => (thing.Position, thing.Scale, thing.Angle) = (Vector2.Zero, Vector2.One, 0);
}

public static class RectTransformExtension
{
    /// <summary>Where the box is in the world.</summary>
    public static Rect GetBounds(this Box box)
    {
        var (corner, other) = (box.Thing.PointToWorld(new(box.Rect.X, box.Rect.Y)), box.Thing.PointToWorld(new(box.Rect.Right, box.Rect.Top)));
        return Rect.Around((corner + other) / 2, other - corner);
    }
}

public static class TextMeshExtension
{
    public static void SetSortingOrder(this Label text, int order) => text.Order = order;

    public static int GetSortingOrder(this Label text) => text.Order;
}
