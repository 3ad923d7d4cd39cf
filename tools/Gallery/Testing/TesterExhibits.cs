using Coppermere.Gallery.Map;
using Coppermere.Gallery.Play;
using Coppermere.Stage;
using Custom;
using Dovudaz;
using VelModule.GoogleSpreadSheet;
using VelModule.HotKeyView;
using VelModule.Network;
using VelModule.Probeboard;

namespace Coppermere.Gallery.Testing;

/// <summary>The tester's panel, over the map and over a level.</summary>
internal static class TesterExhibits
{
    private const int Time = 0, Cheats = 1, Solver = 2, Record = 3, Asks = 4;

    public static IEnumerable<Exhibit> All =>
    [
        OverMap("tester/time", "how testers travel in time", Time),
        OverMap("tester/cheats", "what testers can do on the map", Cheats),
        OverMap("tester/solver", "the game can play by itself", Solver),
        OverMap("tester/results", "how often it has won each level", Solver, () => Play().Forget()) with { Seconds = 3 },
        OverMap("tester/record", "levels that are played are written down", Record),
        OverMap("tester/asks", "what players are asked about their data", Asks),
        new("tester/level", "what testers can do in a level", world =>
        {
            HotKeyHelper.FollowScreens();
            Define.IsDeploy = false;
            PlayExhibits.OpenPage(world, 24);
            Open(world, Cheats, seconds: 3).Forget();
        }, Seconds: 4),
        new("tester/labels", "what testers read above the board", world =>
        {
            Define.IsDeploy = false;
            ProbeboardManager.Instance.CreateProbeboardManager();
            PlayExhibits.OpenPage(world, 24);
        }, Seconds: 4),
        new("tester/watched", "the game plays, and one looks on", world =>
        {
            MapExhibits.Open(world, 24);
            Watch(world).Forget();
        }, Seconds: 6),
    ];

    private static Exhibit OverMap(string name, string what, int tab, Action? before = null) => new(name, what, world =>
    {
        MapExhibits.Open(world, 24);
        before?.Invoke();
        Open(world, tab, seconds: 1).Forget();
    }, Seconds: 2);

    private static async Task Open(World world, int tab, float seconds)
    {
        await world.Waits.Seconds(seconds);
        Define.IsDeploy = false;
        (ProbeboardManager.Instance.Tab, ProbeboardManager.Instance.OpenEditor) = (tab, _ => { });
        ProbeboardManager.Instance.OpenProbeboard();
    }

    // Without a table: what is shown here is gone afterwards.
    private static Task Play() => SolverManager.Instance.StartSolver(new("", "37-46", PlayCount: 5), BasicSolver.Careless, PlayAtOnce);

    private static Task<CustomSolverResult> PlayAtOnce(int level, int tryNumber, CancellationToken stop) =>
        Task.FromResult(new SolverHandler(BasicSolver.Careless).Play(level, LevelFiles.Read(level), tryNumber));

    private static async Task Watch(World world)
    {
        LocalServers.Add("sheets", new LocalSheets(Directory.CreateTempSubdirectory().FullName).Answer);
        await Open(world, Solver, seconds: 1);
        SolverView.Start();
    }
}
