using Custom;

namespace Coppermere.Gallery.Popups;

internal static class FilmExhibits
{
    public static IEnumerable<Exhibit> All =>
    [
        Of("quiet", Film.QuietPlace),
        Of("letter", Film.Letter),
        Of("counting", Film.Counting),
        Of("reward", Film.Counting, "gift"),
    ];

    private static Exhibit Of(string name, Film film, string? prize = null) =>
        new($"film/{name}", "a short scene, a countdown and a close button", world =>
        {
            GameParts.Register(world);
            world.Scenes.Lasting.Root.Add(new FilmScreen(film, prize));
        }, Seconds: 10);
}
