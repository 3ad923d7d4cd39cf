using System.Numerics;
using Coppermere.Stage;

namespace VelModule.Utility;

/// <summary>Converts world positions to canvas positions, and corrects these if the size of the canvas differs from the one it was designed for.</summary>
public static class LumenConvertUtils
{
    public static T? GetHighestComponentInHierarchy<T>(Thing thing) where T : class
    {
        var root = thing;
        while (root.Parent is { } parent) root = parent;
        return root.FindBelow<T>();
    }

    /// <summary>Real size of the canvas divided by the size it was designed for.</summary>
    public static Vector2 GetCanvasRealSizeRatio(Thing thing) =>
        (GetHighestComponentInHierarchy<Canvas>(thing)?.Thing.Box?.Size ?? new(Canvas.Width, Canvas.Height)) / new Vector2(Canvas.Width, Canvas.Height);

    public static Vector2 AdjustLumenPositionToRealCanvasSize(Thing thing, Vector2 uiPos) => uiPos / GetCanvasRealSizeRatio(thing).Y;

    /// <param name="worldPos">Position in the world.</param>
    /// <param name="upperParentCanvas">The result is relative to this canvas.</param>
    public static Vector2 ConvertToLumenPosition(Vector2 worldPos, Canvas upperParentCanvas) =>
        upperParentCanvas.Thing.FromWorld(worldPos) / GetCanvasRealSizeRatio(upperParentCanvas.Thing).Y;
}
