using Custom;

namespace Coppermere.Gallery.Popups;

internal static class VideoExhibits
{
    public static IEnumerable<Exhibit> All =>
    [
        Of("quiet", Video.QuietPlace),
        Of("letter", Video.Letter),
        Of("counting", Video.Counting),
        Of("reward", Video.Counting, "gift"),
    ];

    private static Exhibit Of(string name, Video video, string? prize = null) =>
        new($"video/{name}", "a short scene, a countdown and a close button", world =>
        {
            GameParts.Register(world);
            world.Scenes.Persistent.Root.Add(new VideoScreen(video, prize));
        }, Seconds: 10);
}
