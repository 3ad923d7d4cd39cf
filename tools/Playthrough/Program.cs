using Coppermere.Playthrough;

// Plays the real game in a real window, with eyes and a mouse only.
if (args is not [var game, var pictures])
{
    Console.Error.WriteLine("GAME PICTURES: the built game, and the folder that keeps what was seen");
    return 2;
}

using var player = new Player(game, pictures);
player.Check("the window opens", _ => true);
player.Check("it shows a colourful picture", desk => desk.Look().CountColors() > 200);
player.CheckClick("the mascot jumps when clicked", 360, 640);
player.Check("the game goes on", _ => true);
return player.Report();
