using System.Globalization;
using Coppermere.Playthrough;
using VovUzorudid.Store;

// Wrong paths are reported here: a test that fails later, with an exception, leaves its virtual screen running.
var mistake = args switch
{
    ["archives", var archives] => CheckFolder(archives),
    ["editor", var program, var source, _] => CheckProgram(program) ?? CheckFolder(source),
    ["kill", var program, _] => CheckProgram(program),
    [var program, _] => CheckProgram(program),
    _ => null,
};
if (mistake is not null)
{
    Console.Error.WriteLine(mistake);
    return 2;
}

if (args is ["kill", var gameToKill, var number] && int.TryParse(number, CultureInfo.InvariantCulture, out var times))
{
    using var cuts = new PowerCuts(gameToKill);
    return cuts.Run(times) ? 0 : 1;
}

if (args is ["archives", var folder]) return Archives.Check(folder) ? 0 : 1;

if (args is ["editor", var editor, var levels, var editorPictures]) return EditorTest.Run(editor, levels, editorPictures);

// Plays the packaged game in a real window, using only screenshots and the mouse.
if (args is not [var game, var pictures])
{
    Console.Error.WriteLine("""
        GAME PICTURES               plays the built game, and saves a picture of each step
        archives FOLDER             checks that the archives for players can be started on their systems
        editor GAME LEVELS PICTURES draws a level in the editor with the mouse, in a copy of the levels, and plays it
        kill GAME TIMES             kills the game at random moments, and counts what the player has lost or received twice
        """);
    return 2;
}

using var test = new GameTest(game, pictures);
test.Check("the window opens", _ => true);
test.Check("the window shows a colorful picture", desktop => desktop.TakeScreenshot().CountColors() > 200);
test.Check("the first start opens level 1", desktop => Level.IsOpen(desktop.TakeScreenshot()));
test.Check("the tutorial of level 1 can be completed", Tutorial.Complete);
test.CheckClick("a clicked fruit is selected", 360, 560);
test.CheckClick("a second click deselects it", 360, 560);
test.Check("level 1 can be won with clicks only", desktop => new Level(desktop, columns: 7, rows: 8, goalHues: [355, 46]).Play());
test.CheckClick("the result leads back to the map", 360, Level.NextButton);
test.Check("the map offers the next level", Level.IsNextOffered);
test.CheckClick("the next level starts", 360, Level.PlayButton);
test.Check("the next level starts with a tutorial", desktop => Level.IsCovered(desktop.TakeScreenshot()));
test.Restart();
test.Check("the second start remembers the player and opens the map", Level.ReturnToMap);
test.CheckClick("the shop opens", 76, 1195);
test.CheckClick("the shop asks before it sells", 600, 500);
test.Click(490, 820);
test.Check("the purchase is stored", desktop => Ledger.Read(Path.Combine(desktop.PlayersFolder, "Coppermere"))[Items.Coin] >= 100);
test.Check("the player has an account", desktop => Directory.EnumerateFiles(Path.Combine(desktop.PlayersFolder, "Coppermere", "servers", "accounts")).Any());
// Windows always has a screen. There, the game reports that the graphics card can't draw.
test.Check("without a screen, the game reports the problem", _ => Desktop.StartWithoutScreen(game) is (1, "Coppermere Match3 needs a screen, and there is none."
    or "Coppermere Match3 can't draw on this machine. Please install the newest driver of its graphics card."));
return test.Report();

static string? CheckProgram(string path) => File.Exists(path) ? null : $"There is no program {path}.";

static string? CheckFolder(string path) => Directory.Exists(path) ? null : $"There is no folder {path}.";
