using System.Globalization;
using Coppermere.Playthrough;
using VovUzorudid.Store;

if (args is ["kill", var victim, var times])
{
    using var cuts = new PowerCuts(victim);
    return cuts.Run(int.Parse(times, CultureInfo.InvariantCulture)) ? 0 : 1;
}

if (args is ["archives", var folder]) return Archives.Look(folder) ? 0 : 1;

if (args is ["editor", var program, var levels, var seen]) return Workshop.Visit(program, levels, seen);

// Plays the real game in a real window, with eyes and a mouse only.
if (args is not [var game, var pictures])
{
    Console.Error.WriteLine("""
        GAME PICTURES     plays the built game; the folder keeps what was seen
        archives FOLDER   tells whether each kind of computer can start what lies there for it
        editor GAME LEVELS PICTURES   draws a level with the mouse, on a copy of that folder, and plays it
        kill GAME TIMES   ends it at random moments, and counts what the player has lost or got twice
        """);
    return 2;
}

using var player = new Player(game, pictures);
player.Check("the window opens", _ => true);
player.Check("it shows a colourful picture", desk => desk.Look().CountColors() > 200);
player.Check("the first start leads into level 1", desk => Level.IsOpen(desk.Look()));
player.Check("the first level teaches how to play it", Lesson.Follow);
player.CheckClick("a clicked fruit is selected", 360, 560);
player.CheckClick("a second click leaves it alone", 360, 560);
player.Check("level 1 is won by clicks alone", desk => new Level(desk, columns: 7, rows: 8, wanted: [355, 46]).Play());
player.CheckClick("the result leads back to the map", 360, Level.NextButton);
player.Check("the map offers the next level", desk => Level.Offers(desk.Look(), Level.PlayButton));
player.CheckClick("the next level starts", 360, Level.PlayButton);
player.Check("it teaches something new", desk => Level.IsCovered(desk.Look()));
player.Restart();
player.Check("a second start knows the player, and shows the map", desk => Level.IsOnMap(desk.Look()));
player.CheckClick("the shop opens", 76, 1195);
player.CheckClick("it asks before it sells", 600, 500);
player.Click(490, 820);
player.Check("what was bought is stored", desk => Ledger.Read(Path.Combine(desk.PlayersFolder, "Coppermere"))[Items.Coin] >= 100);
player.Check("the player has an account", desk => Directory.EnumerateFiles(Path.Combine(desk.PlayersFolder, "Coppermere", "servers", "accounts")).Any());
player.Check("without a screen it says so", _ => Desk.StartInTheDark(game) is (1, "Coppermere Match3 needs a screen, and there is none."
    or "Coppermere Match3 can't draw on this machine. Please install the newest driver of its graphics card.")); // Windows always has a screen
return player.Report();
