using Coppermere;
using Coppermere.Stage;
using Coppermere.Stage.Desktop;
using Coppermere.Storage;
using Custom;
using VelModule.Lynxwood;
using VovUzorudid.Diagnostics;

var player = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);
Preferences.Current = new(Path.Combine(player, "Coppermere"));
if (args.Contains("--log")) Debugger.EnableLocalLog = true;
else Debugger.SetCurrentLogLevel(LogLevel.Warning);

const string Title = "Coppermere Match3";

if (!Directory.Exists(GameContent.Folder)) return BadLuck.Tell($"{Title} needs the folder {GameContent.Folder}, and it isn't there.");

using var window = new StageWindow(Title, Preferences.Current, world =>
{
    StartUp.Run(world);
    world.Scenes.Active.Root.Add(new Thing("Pages", new PageParent()) { PlayPage.Build() });
    PageManager.ChangeImmediate("PlayPage", new PlayPageParam(LevelToOpen(args)));
});
return window.Play();

// "--log" tells everything on the console. "--level N" opens that level; otherwise the game goes on where the player left it.
static int LevelToOpen(string[] args) =>
    Array.IndexOf(args, "--level") is >= 0 and var index && index + 1 < args.Length && int.TryParse(args[index + 1], out var level)
        ? level
        : PlayerInfo.HighestClearedLevelIndex + 1;
