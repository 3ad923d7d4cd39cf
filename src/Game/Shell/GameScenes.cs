namespace Custom;

/// <summary>The scenes of the game: start, map, and level.</summary>
public static class GameScenes
{
    public const string Splash = "Splash";
    public const string Loading = "Loading";

    private const int LevelsAbove = 5; // also loads the land of the level this far ahead, because the map may already show it

    public static void Register(World world)
    {
        world.Scenes.Register(Splash, scene => scene.Root.Add(new SplashHandler()));
        world.Scenes.Register(Loading, scene => scene.Root.Add(new Thing("FirstPage", new FirstPage())));
        world.Scenes.Register(Navigation.Map, scene =>
        {
            Add(LevelPage.Build(), scene);
            Land.OfLevel(Navigation.NextLevel).Preload();
            Land.OfLevel(Navigation.NextLevel + LevelsAbove).Preload();
        });
        world.Scenes.Register(Navigation.Play, scene => Add(PlayPage.Build(), scene));
    }

    // Adds a page to its scene, and loads all pictures of the page while the player is still waiting.
    private static void Add(Thing page, Scene scene)
    {
        scene.Root.Add(new Thing("Pages", new PageParent()) { page });
        foreach (var image in page.FindAllBelow<Image>(hiddenToo: true)) PreloadPicture(image.Picture);
        foreach (var sprite in page.FindAllBelow<Sprite>(hiddenToo: true)) PreloadPicture(sprite.Picture);

        void PreloadPicture(Picture? picture)
        {
            if (picture is not null) scene.World.Pictures.Preload(picture.Name);
        }
    }
}
