namespace Coppermere.Gallery.Old;

/// <summary>Demos of the old toolkit, one for each of its parts.</summary>
internal static class OldExhibits
{
    public static IEnumerable<Exhibit> All =>
    [
        .. ScenesDemo.All,
        Exhibit.OnWall("old/pops", "items appear row by row", MovesDemo.ShowPops, seconds: 0.55f),
        new("old/message", "a message with a spinner over a darkened scene", MovesDemo.ShowMessage),
        Exhibit.OnWall("old/meshes", "discs, rings, halos, and striped bands of any length", MeshesDemo.ShowMeshes),
        Exhibit.OnWall("old/outlines", "an outline around each group of fruits, and around its holes", MeshesDemo.ShowOutlines),
        Exhibit.OnWall("old/sprites", "tiled and stretched sprites, bars, and a WebP picture", SpritesDemo.Show, seconds: 1.2f),
        Exhibit.OnWall("old/photos", "four screenshots merged into one picture", PhotosDemo.Show, seconds: 1.8f),
        Exhibit.OnWall("old/pattern", "recognizes letters drawn with one stroke", PatternDemo.Show, seconds: 2.5f),
        Exhibit.OnWall("old/scrolling", "a list with swipe scrolling and resistance beyond its ends", ListsDemo.ShowScrolling, seconds: 0.9f),
        Exhibit.OnWall("old/resting", "a row of posters that snaps to one of them", ListsDemo.ShowResting, seconds: 2),
        Exhibit.OnWall("old/levels", "pages of level buttons", LevelsDemo.Show, seconds: 2),
        Exhibit.OnWall("old/pager", "pages that snap, with page dots", PagerDemo.ShowPages, seconds: 1.5f),
        Exhibit.OnWall("old/rows", "a list of ten thousand rows that creates only the visible ones", PagerDemo.ShowRows),
    ];
}
