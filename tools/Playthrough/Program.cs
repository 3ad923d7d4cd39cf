using Coppermere.Playthrough;

// Plays the real game in a real window, with eyes and a mouse only.
if (args is not [var game, var pictures])
{
    Console.Error.WriteLine("GAME PICTURES: the built game, and the folder that keeps what was seen");
    return 2;
}

var (passed, failed) = (0, 0);
using (var desk = new Desk(game))
{
    Check("the window opens", Until(() => desk.Window is not null, 20));
    Check("it shows a colourful picture", desk.Window is not null && Until(() => desk.Look().CountColors() > 200, 20));
    if (desk.Window is not null) desk.Keep(Path.Combine(pictures, "start.png"));
    Check("the game goes on", desk.IsGameRunning);
}
Console.WriteLine($"{passed} passed, {failed} failed");
return failed == 0 ? 0 : 1;

void Check(string what, bool holds)
{
    Console.WriteLine($"{(holds ? "ok    " : "FAILED")} {what}");
    if (holds) passed++;
    else failed++;
}

static bool Until(Func<bool> holds, int seconds)
{
    for (var i = 0; i < seconds * 4; i++)
    {
        if (holds()) return true;
        Thread.Sleep(250);
    }
    return false;
}
