using Coppermere.Stage;

namespace Coppermere.Gallery.Old;

/// <summary>
/// Scales components of the interface for the old lists, which use world coordinates: a hundred interface units are one world unit.
/// </summary>
internal static class InWorld
{
    public static Thing Small(this Thing thing)
    {
        thing.Scale = new(1 / Picture.PerWorldUnit);
        return thing;
    }
}
