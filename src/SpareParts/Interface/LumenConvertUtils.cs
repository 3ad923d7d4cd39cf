using System.Numerics;
using Coppermere.Stage;

namespace VelModule.Utility;

/// <summary>Leads from the world into the interface, and from its own measure to that of the screen.</summary>
public static class LumenConvertUtils
{
    public static T? GetHighestComponentInHierarchy<T>(Thing thing) where T : class
    {
        var root = thing;
        while (root.Parent is { } parent) root = parent;
        return root.FindBelow<T>();
    }

    /// <summary>Of the canvas beside the size for which it is drawn.</summary>
    public static Vector2 GetCanvasRealSizeRatio(Thing thing) =>
        (GetHighestComponentInHierarchy<Canvas>(thing)?.Thing.Box?.Size ?? new(Canvas.Width, Canvas.Height)) / new Vector2(Canvas.Width, Canvas.Height);

    public static Vector2 AdjustLumenPositionToRealCanvasSize(Thing thing, Vector2 uiPos) => uiPos / GetCanvasRealSizeRatio(thing).Y;

    /// <param name="worldPos">In the world.</param>
    /// <param name="upperParentCanvas">The result is a point of it.</param>
    public static Vector2 ConvertToLumenPosition(Vector2 worldPos, Canvas upperParentCanvas) =>
        upperParentCanvas.Thing.FromWorld(worldPos) / GetCanvasRealSizeRatio(upperParentCanvas.Thing).Y;
}
