namespace Coppermere.Playthrough;

/// <summary>Draws in the level editor as a designer does: with a mouse, and the keys that his hand knows.</summary>
internal static class Workshop
{
    private const int Row = 529; // where the three tiles are

    private static readonly (int X, int Y) StripedStrawberry = (70, 962), YellowBomb = (106, 1042), RainbowFruit = (34, 1120),
        Moves = (392, 1155), PlayButton = (654, 26);
    private static readonly int[] Tiles = [238, 299, 360];

    public static int Visit(string game, string levels, string pictures)
    {
        var copy = Directory.CreateTempSubdirectory("levels").FullName;
        try
        {
            foreach (var level in Directory.GetFiles(levels, "*.txt")) File.Copy(level, Path.Combine(copy, Path.GetFileName(level)));
            using var player = new Player(game, pictures, "--editor", copy);
            return Draw(player, Path.Combine(copy, "001.txt"));
        }
        finally
        {
            Directory.Delete(copy, recursive: true);
        }
    }

    private static int Draw(Player player, string file)
    {
        var before = File.ReadAllText(file);
        Photo? drawn = null;
        player.Check("the editor opens a level",
            desk => desk.Look().CountColors() > 200 && desk.Look().HueAt(PlayButton.X + 40, PlayButton.Y + 12) is > 85 and < 150);
        foreach (var ((x, y), tile) in new[] { StripedStrawberry, YellowBomb, RainbowFruit }.Zip(Tiles))
        {
            player.Click(x, y);
            player.CheckClick($"a click puts down a piece, at {tile}", tile, Row);
        }

        player.Check("the right button takes the last one away", desk => Changes(desk, () => desk.Click(button: 3)));
        player.Check("one step back brings it again", desk => Changes(desk, () => desk.Press("ctrl+z")));
        player.Click(Moves.X, Moves.Y);
        player.Check("the number of moves can be written", desk => Changes(desk, () => desk.Press("ctrl+a", "2", "5", "Return")));
        player.Check("nothing is written before it is saved", _ => File.ReadAllText(file) == before);
        player.Check("the level is saved", desk =>
        {
            desk.Press("ctrl+s");
            return File.ReadAllText(file).Split('\n') is [var note, "moves: 25", ..] text
                && before.StartsWith(note, StringComparison.Ordinal)
                && text.Any(line => line.Contains("|a") && line.Contains("*b") && line.Contains('%'));
        });
        player.Check("it is there to be looked at", desk => (drawn = desk.LookAtRest(500)).CountColors() > 200);
        player.Click(PlayButton.X, PlayButton.Y);
        player.Check("it can be played at once", desk => Level.IsOpen(desk.Look()));
        player.Check("one key leads back to the same place", desk =>
        {
            desk.Press("Escape");
            return desk.LookAtRest(500).DifferenceTo(drawn!) < 0.02;
        });
        player.Click(Tiles[0], Row);
        player.Check("a closed window asks what shall become of the edits", desk => Changes(desk, desk.Close) && desk.IsGameRunning);
        return player.Report();
    }

    private static bool Changes(Desk desk, Action act)
    {
        var before = desk.LookAtRest(300);
        act();
        return desk.LookAtRest(300).DifferenceTo(before) > 0.0003;
    }
}
