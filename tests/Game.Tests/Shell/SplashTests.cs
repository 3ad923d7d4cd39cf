using Coppermere.Storage;
using Tarnwick;
using VelModule.Lynxwood;
using VovUzorudid.Core;

namespace Custom.Tests.Shell;

public sealed class SplashTests
{
    private const int MaxFrames = 10 * Clock.Rate;

    private GameScreen _game;

    private static string? Page => PageManager.CurrentPage?.GetName();

    [SetUp]
    public void Start()
    {
        _game = new();
        GameScenes.Register(_game.World);
        Module.AddModuleContext(PlatformContext.Instance);
    }

    [TearDown]
    public void Close() => _game.Dispose();

    [TestCase(0, "PlayPage", TestName = "The first start leads straight into level 1")]
    [TestCase(3, "LevelPage", TestName = "Later starts lead to the map")]
    public void The_splash_screen_opens_the_first_page(int clearedLevel, string page)
    {
        PlayerInfo.Clear(clearedLevel);
        _game.World.Scenes.OpenAtOnce(GameScenes.Splash);
        var splash = _game.World.Scenes.Active.Root.FindBelow<SplashHandler>()!;
        Assert.That(_game.Until(() => Page is not null, MaxFrames));
        Assert.That((Page, _game.World.Scenes.Open.Count), Is.EqualTo((page, 2)), "the splash screen stays until the page is visible");
        Assert.That(_game.Until(() => _game.World.Scenes.Open.Count == 1, Clock.Rate), "the splash screen closes");
        splash.Warmup.Wait(); // the warm-up needs the game's content until it ends
    }

    [Test]
    public void Errors_during_the_start_do_not_prevent_playing()
    {
        Module.AddModuleContext(new BrokenService());
        Preferences.Current.SetString("LAST_SYNC_VERSION_KEY", "damaged");
        _game.World.Scenes.OpenAtOnce(GameScenes.Splash);
        Assert.That(_game.Until(() => Page == "PlayPage", MaxFrames));
        Assert.That(_game.TakeErrors().Length, Is.EqualTo(2), "both are logged");
    }

    private sealed class BrokenService : IModuleContext
    {
        public void Initialize() => throw new InvalidOperationException("This service is broken.");
    }
}
