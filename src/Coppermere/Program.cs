using System.Diagnostics;
using Coppermere;
using Coppermere.Stage;
using Coppermere.Stage.Desktop;
using Coppermere.Storage;
using Custom;
using Tarnwick;
using VelModule.Probeboard;
using VovUzorudid.DeepLink;
using VovUzorudid.Diagnostics;
using Debugger = VovUzorudid.Diagnostics.Debugger;

var isWithoutIcu = Icu.DoWithout();

#if !PLAYERS
if (ProgramArguments.IsHelpAskedFor(args))
{
    Console.WriteLine(ProgramArguments.Usage);
    return 0;
}

if (ProgramArguments.FindFault(args) is { } fault)
{
    Console.Error.WriteLine($"{fault} The game takes:\n{ProgramArguments.Usage}");
    return 2;
}

var arguments = EnvironmentArgumentHelper.ParseArguments(args);
if (WickSolverEnvironmentArgumentHandler.IsValidArgument(arguments))
{
    RunRuntime.Enter(args);
    return new WickSolverEnvironmentArgumentHandler(arguments).Activate(GameContent.Folder, Tables.Folder);
}
#endif

var folder = FolderIn(Environment.SpecialFolder.LocalApplicationData);
if (args.Contains("--log")) Debugger.EnableLocalLog = true;
else Debugger.SetCurrentLogLevel(LogLevel.Warning);

var title = PlatformContext.AppDisplayName;
if (isWithoutIcu) LogConsole.Write(LogKind.Warning, $"{title} can only speak English without libicu. Please install this library for other languages.");
if (OpenSsl.IsMissing) return BadLuck.Tell($"{title} can't keep secrets without libssl. Please install this library.");

var isLink = args.Any(DeepLinkReceiver.IsLink);
var only = FolderLock.Take(folder);
if (only is null && isLink) Guarded.Call(folder, FolderLock.Call); // the game is open already, or just ending
only ??= FolderLock.Take(folder, TimeSpan.FromSeconds(3)); // two copies would put old progress over new
if (only is null && isLink) return 0;
Preferences.Current = OpenPreferences();
UserKey.Current = new(FolderIn(Environment.SpecialFolder.ApplicationData));
if (!Directory.Exists(GameContent.Folder)) return BadLuck.Tell($"{title} can't find the folder {GameContent.Folder}. Please unpack the whole archive.");
var editor = EditorStart.Read(args);
if (editor is null && EditorStart.IsAskedFor(args)) return BadLuck.Tell("There are no levels to be edited here. \"--editor FOLDER\" edits those of a folder.");

var mustOpenAgain = false;
try
{
    using var window = new StageWindow(title, Preferences.Current, world =>
    {
#if !PLAYERS
        Define.IsDeploy = !args.Contains("--test"); // then the right mouse button opens the tester's panel
#endif
        new StartUp(world, folder).Run();
        if (editor is null) world.Scenes.Lasting.Root.Add(new UnsavedNote()); // levels are saved all the same
        if (editor is null && Preferences.Current is { IsHeld: true } or { IsGuest: true }) AwaitPlayer(world).Forget();
        foreach (var link in args) DeepLinkReceiver.CallIfActivated(link, ControlCenter.OnDeepLink);
        if (editor is not null) editor.Open(world);
        else if (LevelToOpen(args) is { } level) StartUp.OpenLevel(level);
        else world.Scenes.OpenAtOnce(GameScenes.Splash);
    })
    {
        IsCalled = () => only?.IsCalled() == true,
    };
    var code = window.Play();
    if (mustOpenAgain) OpenAgain();
    return code;
}
catch (Exception error) // a part of the game is missing or damaged, and nothing can take its place
{
    LogConsole.Write(LogKind.Exception, error.ToString());
    return BadLuck.Tell($"{title} can't start. Please install it again. ({error.GetBaseException().Message})");
}

// A virus scanner or a backup that holds the player's game lets it go soon.
Preferences OpenPreferences()
{
    for (var tries = 0; ; tries++)
    {
        var preferences = new Preferences(folder) { IsGuest = only is null };
        if (!preferences.IsHeld || tries == 5) return preferences;
        Thread.Sleep(500);
    }
}

// It may also take longer, or another copy of the game has it. Then nothing is kept of what is played here, and the player's own game
// follows as soon as it is free.
async Task AwaitPlayer(World world)
{
    while ((only ??= FolderLock.Take(folder)) is null || !Preferences.Current.IsFree) await world.Waits.RealSeconds(2);
    mustOpenAgain = true;
    world.App.Quit();
}

void OpenAgain()
{
    only?.Dispose();
    Process.Start(Environment.ProcessPath!, [.. ThisProgram.FirstArguments, .. args])?.Dispose();
}

static string FolderIn(Environment.SpecialFolder folder) =>
    Path.Combine(Environment.GetFolderPath(folder, Environment.SpecialFolderOption.DoNotVerify), "Coppermere");

// "--log" tells everything on the console. "--level N" opens that level at once.
static int? LevelToOpen(string[] args) =>
    Array.IndexOf(args, "--level") is >= 0 and var index && index + 1 < args.Length && int.TryParse(args[index + 1], out var level)
        ? level
        : null;
