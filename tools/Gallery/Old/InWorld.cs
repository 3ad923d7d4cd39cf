using Coppermere.Stage;

namespace Coppermere.Gallery.Old;

/// <summary>
/// Scaling for interface components in the lists of the old toolkit. These lists use world units: one world unit is a hundred interface units.
/// </summary>
internal static class InWorld
{
    public static Thing Small(this Thing thing)
    {
        thing.Scale = new(1 / Picture.PerWorldUnit);
        return thing;
    }
}
