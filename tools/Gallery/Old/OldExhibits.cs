/*
 * Lists the demos of the old toolkit for the gallery. Each entry ties a name and a description to
 * the method that builds the demo, and nothing is built until that method is called.
 */
namespace Coppermere.Gallery.Old;

/// <summary>Demos of the old toolkit, one for each of its parts.</summary>
internal static class OldExhibits
{
    /// <summary>
    /// The exhibits of ScenesDemo are spread into the front of the list, which is put together anew
    /// at each read. Methods that take a canvas go through Exhibit.OnCanvas. ShowMessage takes the
    /// world instead, since it adds its own screen to the scene, and is therefore passed to the
    /// constructor directly. A new demo follows the same choice, by the parameter of its method.
    /// </summary>
    public static IEnumerable<Exhibit> All =>
    [
        .. ScenesDemo.All,
        Exhibit.OnCanvas("old/pops", "items appear row by row", MovesDemo.ShowPops, seconds: 0.55f),
        new("old/message", "a message with a spinner over a darkened scene", MovesDemo.ShowMessage),
        Exhibit.OnCanvas("old/meshes", "discs, rings, halos, and striped bands of any length", MeshesDemo.ShowMeshes),
        Exhibit.OnCanvas("old/outlines", "an outline around each group of fruits, and around its holes", MeshesDemo.ShowOutlines),
        Exhibit.OnCanvas("old/sprites", "tiled and stretched sprites, bars, and a WebP picture", SpritesDemo.Show, seconds: 1.2f),
        Exhibit.OnCanvas("old/photos", "four screenshots merged into one picture", PhotosDemo.Show, seconds: 1.8f),
        Exhibit.OnCanvas("old/pattern", "recognizes letters drawn with one stroke", PatternDemo.Show, seconds: 2.5f),
        Exhibit.OnCanvas("old/scrolling", "a list with swipe scrolling and resistance beyond its ends", ListsDemo.ShowScrolling, seconds: 0.9f),
        Exhibit.OnCanvas("old/resting", "a row of posters that snaps to one of them", ListsDemo.ShowResting, seconds: 2),
        Exhibit.OnCanvas("old/levels", "pages of level buttons", LevelsDemo.Show, seconds: 2),
        Exhibit.OnCanvas("old/pager", "pages that snap, with page dots", PagerDemo.ShowPages, seconds: 1.5f),
        Exhibit.OnCanvas("old/rows", "a list of ten thousand rows that creates only the visible ones", PagerDemo.ShowRows),
    ];
}
