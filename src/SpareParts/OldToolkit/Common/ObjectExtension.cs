using Coppermere.OldToolkit;

namespace VelModule.Core;

/// <summary>Finds what belongs to the screen in which a thing lies.</summary>
public static class ObjectExtension
{
    public static IHandlerBase? GetHandler(this Thing thing) => thing.Find<IHandlerBase>();

    /// <summary>That of the nearest screen above which has one.</summary>
    public static Camera? FindCameraForObject(this Thing thing)
    {
        for (Thing? above = thing; above is not null; above = above.Parent)
            if (above.GetHandler() is not null && above.FindBelow<Camera>(hiddenToo: true) is { } camera) return camera;
        return null;
    }
}
