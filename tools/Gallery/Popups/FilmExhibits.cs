using Custom;

namespace Coppermere.Gallery.Popups;

/// <summary>What players watch for a reward.</summary>
internal static class FilmExhibits
{
    public static IEnumerable<Exhibit> All => LocalFilms.All.Select((film, i) =>
        new Exhibit($"film/{i + 1}", "three lines, a countdown, and a way out", world => world.Scenes.Lasting.Root.Add(new FilmScreen(film)), Seconds: 10));
}
