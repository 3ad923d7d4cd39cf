using Coppermere.OldToolkit;

namespace VelModule.Core;

/// <summary>Finds the handler and the camera of the screen that a thing belongs to.</summary>
public static class ObjectExtension
{
    public static IHandlerBase? GetHandler(this Thing thing) => thing.Find<IHandlerBase>();

    /// <summary>Returns the camera of the screen that the thing belongs to; null if there is none.</summary>
    public static Camera? FindCameraForObject(this Thing thing)
    {
        for (Thing? above = thing; above is not null; above = above.Parent)
            if (above.GetHandler() is not null && above.FindBelow<Camera>(hiddenToo: true) is { } camera) return camera;
        return null;
    }
}
