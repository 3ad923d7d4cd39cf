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

internal static class TesterExhibits
{
    private const int Time = 0, Cheats = 1, Solver = 2, Record = 3, Consent = 4;

    public static IEnumerable<Exhibit> All =>
    [
        OverMap("tester/time", "settings for date and time", Time),
        OverMap("tester/cheats", "cheats on the map", Cheats),
        OverMap("tester/solver", "settings for automatic test runs", Solver),
        OverMap("tester/results", "results of an automatic test run", Solver, () => Play().Forget()) with { Seconds = 3 },
        OverMap("tester/record", "recording of played levels", Record),
        OverMap("tester/consent", "the consent popups", Consent),
        new("tester/level", "cheats in a level", world =>
        {
            HotKeyHelper.FollowScreens();
            Define.IsDeploy = false;
            PlayExhibits.OpenPage(world, 24);
            Open(world, Cheats, seconds: 3).Forget();
        }, Seconds: 4),
        new("tester/labels", "labels above the board", world =>
        {
            Define.IsDeploy = false;
            ProbeboardManager.Instance.CreateProbeboardManager();
            PlayExhibits.OpenPage(world, 24);
        }, Seconds: 4),
        new("tester/visible-run", "an automatic test run with visible boards", world =>
        {
            MapExhibits.Open(world, 24);
            Watch(world).Forget();
        }, Seconds: 6),
    ];

    private static Exhibit OverMap(string name, string description, int tab, Action? before = null) => new(name, description, world =>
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

    // Plays levels automatically. An empty sheet name means that the results are only shown, not written to a spreadsheet.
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
