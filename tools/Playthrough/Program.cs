using System.Globalization;
using Coppermere.Playthrough;
using VovUzorudid.Store;

if (args is ["kill", var victim, var times])
{
    using var cuts = new PowerCuts(victim);
    return cuts.Run(int.Parse(times, CultureInfo.InvariantCulture)) ? 0 : 1;
}

if (args is ["archives", var folder]) return Archives.Check(folder) ? 0 : 1;

if (args is ["editor", var program, var levels, var seen]) return Workshop.Run(program, levels, seen);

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

using var player = new Player(game, pictures);
player.Check("the window opens", _ => true);
player.Check("the window shows a colorful picture", desk => desk.Look().CountColors() > 200);
player.Check("the first start opens level 1", desk => Level.IsOpen(desk.Look()));
player.Check("the lesson of level 1 can be completed", Lesson.Follow);
player.CheckClick("a clicked fruit is selected", 360, 560);
player.CheckClick("a second click deselects it", 360, 560);
player.Check("level 1 can be won with clicks only", desk => new Level(desk, columns: 7, rows: 8, wanted: [355, 46]).Play());
player.CheckClick("the result leads back to the map", 360, Level.NextButton);
player.Check("the map offers the next level", desk => Level.HasButton(desk.Look(), Level.PlayButton));
player.CheckClick("the next level starts", 360, Level.PlayButton);
player.Check("the next level starts with a lesson", desk => Level.IsCovered(desk.Look()));
player.Restart();
player.Check("the second start remembers the player and opens the map", desk => Level.IsOnMap(desk.Look()));
player.CheckClick("the shop opens", 76, 1195);
player.CheckClick("the shop asks before it sells", 600, 500);
player.Click(490, 820);
player.Check("the purchase is stored", desk => Ledger.Read(Path.Combine(desk.PlayersFolder, "Coppermere"))[Items.Coin] >= 100);
player.Check("the player has an account", desk => Directory.EnumerateFiles(Path.Combine(desk.PlayersFolder, "Coppermere", "servers", "accounts")).Any());
player.Check("without a screen, the game reports it", _ => Desk.StartWithoutScreen(game) is (1, "Coppermere Match3 needs a screen, and there is none."
    or "Coppermere Match3 can't draw on this machine. Please install the newest driver of its graphics card.")); // Windows always has a screen
return player.Report();
