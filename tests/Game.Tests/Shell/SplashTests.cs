using Tarnwick;
using VelModule.Lynxwood;

namespace Custom.Tests.Shell;

public sealed class SplashTests
{
    private const int Patience = 10 * Clock.Rate;

    private GameScreen _game;

    private static string? Page => PageManager.CurrentPage?.GetName();

    [SetUp]
    public void Start()
    {
        _game = new();
        GameScenes.Plan(_game.World);
        Module.AddModuleContext(PlatformContext.Instance);
    }

    [TearDown]
    public void Close()
    {
        _game.Dispose();
        Assert.That(_game.Errors, Is.Empty);
    }

    [TestCase(0, "PlayPage", TestName = "The first start leads straight into level 1")]
    [TestCase(3, "LevelPage", TestName = "Later ones lead to the map")]
    public void It_leads_to(int clearedLevel, string page)
    {
        PlayerInfo.Clear(clearedLevel);
        _game.World.Scenes.Load(GameScenes.Splash).MayOpen = true;
        Assert.That(_game.Until(() => Page is not null, Patience));
        Assert.That((Page, _game.World.Scenes.Open.Count), Is.EqualTo((page, 1)), "nothing is left of the start");
    }
}
