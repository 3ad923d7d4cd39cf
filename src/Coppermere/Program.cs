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

var isWithoutIcu = Icu.DisableIfMissing();

#if !PLAYERS
if (ProgramArguments.AsksForHelp(args))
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
    SolverRuntime.Enter(args);
    return new WickSolverEnvironmentArgumentHandler(arguments).Activate(GameContent.Folder, Tables.Folder);
}
#endif

var folder = FolderIn(Environment.SpecialFolder.LocalApplicationData);
if (args.Contains("--log")) Debugger.EnableLocalLog = true;
else Debugger.SetCurrentLogLevel(LogLevel.Warning);

var title = PlatformContext.AppDisplayName;
if (isWithoutIcu) LogConsole.Write(LogKind.Warning, $"{title} can only speak English without libicu. Please install this library for other languages.");
if (OpenSsl.IsMissing) return StartupError.Show($"{title} can't keep secrets without libssl. Please install this library.");

var isLink = args.Any(DeepLinkReceiver.IsLink);
var folderLock = FolderLock.TryLock(folder);
if (folderLock is null && isLink) Guarded.Call(folder, FolderLock.RequestFocus); // brings the running game to the front, unless it is closing
folderLock ??= FolderLock.TryLock(folder, TimeSpan.FromSeconds(3)); // waits for the other game to end, because two running games would overwrite newer progress
if (folderLock is null && isLink) return 0;
Preferences.Current = OpenPreferences();
UserKey.Current = new(FolderIn(Environment.SpecialFolder.ApplicationData));
if (!Directory.Exists(GameContent.Folder))
    return StartupError.Show($"{title} can't find the folder {GameContent.Folder}. Please unpack the whole archive.");
var editor = EditorStart.Read(args);
if (editor is null && EditorStart.IsRequested(args))
    return StartupError.Show("The level editor finds no levels. Start it with \"--editor FOLDER\" and an existing folder.");

var mustRestart = false;
try
{
    using var window = new StageWindow(title, Preferences.Current, world =>
    {
#if !PLAYERS
        Define.IsDeploy = !args.Contains("--test"); // with --test, the right mouse button opens the testers' panel
#endif
        new StartUp(world, folder).Run();
        if (editor is null) world.Scenes.Persistent.Root.Add(new UnsavedNote()); // no note about unsaved progress in the editor, which can always save levels
        if (editor is null && Preferences.Current is { WasFileLocked: true } or { IsOpenElsewhere: true }) RestartWhenFilesAreFree(world).Forget();
        foreach (var link in args) DeepLinkReceiver.CallIfActivated(link, ControlCenter.OnDeepLink);
        if (editor is not null) editor.Open(world);
        else if (LevelToOpen(args) is { } level) StartUp.OpenLevel(level);
        else world.Scenes.OpenAtOnce(GameScenes.Splash);
    })
    {
        IsFocusRequested = () => folderLock?.IsFocusRequested() == true,
    };
    var code = window.Play();
    if (mustRestart) Restart();
    return code;
}
catch (Exception error) // the game can't start or go on, for example because an essential file is damaged, or because there is too little memory
{
    LogConsole.Write(LogKind.Exception, error.ToString());
    return StartupError.Show(
        $"{title} had to stop. Please start it again. If that doesn't help, please install it again. ({error.GetBaseException().Message})");
}

// Opens the player's stored data. Retries for a while, because virus scanners and backups lock the player's files only for a short time.
Preferences OpenPreferences()
{
    for (var tries = 0; ; tries++)
    {
        var preferences = new Preferences(folder) { IsOpenElsewhere = folderLock is null };
        if (!preferences.WasFileLocked || tries == 5) return preferences;
        Thread.Sleep(500);
    }
}

// While the player's files are locked, or another copy of the game uses them, nothing is saved. As soon as the files are free, the game
// restarts with the stored progress.
async Task RestartWhenFilesAreFree(World world)
{
    while ((folderLock ??= FolderLock.TryLock(folder)) is null || !Preferences.Current.IsFileFreeNow) await world.Waits.RealSeconds(2);
    mustRestart = true;
    world.App.Quit();
}

void Restart()
{
    folderLock?.Dispose();
    Process.Start(Environment.ProcessPath!, [.. ThisProgram.FirstArguments, .. args])?.Dispose();
}

static string FolderIn(Environment.SpecialFolder folder) =>
    Path.Combine(Environment.GetFolderPath(folder, Environment.SpecialFolderOption.DoNotVerify), "Coppermere");

// Returns the level in "--level N", which the game opens at once. Null without this option.
static int? LevelToOpen(string[] args) =>
    Array.IndexOf(args, "--level") is >= 0 and var index && index + 1 < args.Length && int.TryParse(args[index + 1], out var level)
        ? level
        : null;
