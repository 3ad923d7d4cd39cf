namespace Coppermere.Gallery.Old;

/// <summary>The old toolkit at work, a row for each of its pieces.</summary>
internal static class OldExhibits
{
    public static IEnumerable<Exhibit> All =>
    [
        .. ScenesDemo.All,
        Exhibit.OnWall("old/pops", "sweets pop in row by row", MovesDemo.ShowPops, seconds: 0.55f),
        new("old/message", "a dim plane, a turning wheel and a text over a scene", MovesDemo.ShowMessage),
        Exhibit.OnWall("old/meshes", "discs, rings, halos, and sugar sticks of any length", MeshesDemo.ShowMeshes),
        Exhibit.OnWall("old/outlines", "a band around each island of fruits, and around its holes", MeshesDemo.ShowOutlines),
        Exhibit.OnWall("old/sprites", "a tiled cloth, a frame that keeps its borders, bars, and a picture stored as WebP", SpritesDemo.Show, seconds: 1.2f),
        Exhibit.OnWall("old/photos", "four photos of a hop, laid into one picture", PhotosDemo.Show, seconds: 1.8f),
        Exhibit.OnWall("old/pattern", "a letter drawn with one stroke is known", PatternDemo.Show, seconds: 2.5f),
        Exhibit.OnWall("old/scrolling", "a list that is swiped, and gives ever less beyond its ends", ListsDemo.ShowScrolling, seconds: 0.9f),
        Exhibit.OnWall("old/resting", "a row of posters that rests on one of them", ListsDemo.ShowResting, seconds: 2),
        Exhibit.OnWall("old/levels", "pages of level buttons", LevelsDemo.Show, seconds: 2),
        Exhibit.OnWall("old/pager", "pages that snap, with signs that count them", PagerDemo.ShowPages, seconds: 1.5f),
        Exhibit.OnWall("old/rows", "a list of ten thousand rows, of which a few exist", PagerDemo.ShowRows),
    ];
}
