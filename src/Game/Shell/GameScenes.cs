namespace Custom;

/// <summary>The game's scenes: its start, the map, and a level in play. What outlives them stands in the lasting one.</summary>
public static class GameScenes
{
    public const string Splash = "Splash";
    public const string Loading = "Loading";

    private const int LevelsAbove = 5; // the next one that the map shows

    public static void Plan(World world)
    {
        world.Scenes.Plan(Splash, scene => scene.Root.Add(new SplashHandler()));
        world.Scenes.Plan(Loading, scene => scene.Root.Add(new Thing("FirstPage", new FirstPage())));
        world.Scenes.Plan(Ways.Map, scene =>
        {
            Add(LevelPage.Build(), scene);
            Land.OfLevel(Ways.NextLevel).Bring();
            Land.OfLevel(Ways.NextLevel + LevelsAbove).Bring();
        });
        world.Scenes.Plan(Ways.Play, scene => Add(PlayPage.Build(), scene));
    }

    // Its pictures come while the player still waits, and not when he first sees it.
    private static void Add(Thing page, Scene scene)
    {
        scene.Root.Add(new Thing("Pages", new PageParent()) { page });
        foreach (var image in page.FindAllBelow<Image>(hiddenToo: true)) Bring(image.Picture);
        foreach (var sprite in page.FindAllBelow<Sprite>(hiddenToo: true)) Bring(sprite.Picture);

        void Bring(Picture? picture)
        {
            if (picture is not null) scene.World.Pictures.Bring(picture.Name);
        }
    }
}
