using Coppermere.Stage;

namespace Coppermere.Gallery.Old;

/// <summary>The old lists live in the world. What is made for the interface goes there a hundred times smaller.</summary>
internal static class InWorld
{
    public static Thing Small(this Thing thing)
    {
        thing.Scale = new(1 / Picture.PerWorldUnit);
        return thing;
    }
}
