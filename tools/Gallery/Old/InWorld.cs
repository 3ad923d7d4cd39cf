using Coppermere.Stage;

namespace Coppermere.Gallery.Old;

/// <summary>
/// Scaling for components of the interface that are shown in the old lists. These use world units: one world unit is a hundred interface units.
/// </summary>
internal static class InWorld
{
    public static Thing Small(this Thing thing)
    {
        thing.Scale = new(1 / Picture.PerWorldUnit);
        return thing;
    }
}
