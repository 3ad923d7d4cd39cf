namespace Coppermere.Playthrough;

/// <summary>Tests the level editor with the mouse and with keyboard shortcuts.</summary>
internal static class Workshop
{
    private const int Row = 529; // y position of the three tiles

    private static readonly (int X, int Y) StripedStrawberry = (70, 962), YellowBomb = (106, 1042), RainbowFruit = (34, 1120),
        Moves = (392, 1155), PlayButton = (654, 26);
    private static readonly int[] Tiles = [238, 299, 360];

    public static int Run(string game, string levels, string pictures)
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
            player.CheckClick($"a click places a piece, at {tile}", tile, Row);
        }

        player.Check("a right click removes the last piece", desk => Changes(desk, () => desk.Click(button: 3)));
        player.Check("undo restores the piece", desk => Changes(desk, () => desk.Press("ctrl+z")));
        player.Click(Moves.X, Moves.Y);
        player.Check("the number of moves can be changed", desk => Changes(desk, () => desk.Press("ctrl+a", "2", "5", "Return")));
        player.Check("the file doesn't change before saving", _ => File.ReadAllText(file) == before);
        player.Check("the level is saved", desk =>
        {
            desk.Press("ctrl+s");
            return File.ReadAllText(file).Split('\n') is [var note, "moves: 25", ..] text
                && before.StartsWith(note, StringComparison.Ordinal)
                && text.Any(line => line.Contains("|a") && line.Contains("*b") && line.Contains('%'));
        });
        player.Check("the editor shows the saved level", desk => (drawn = desk.LookAtRest(500)).CountColors() > 200);
        player.Click(PlayButton.X, PlayButton.Y);
        player.Check("the level can be played immediately", desk => Level.IsOpen(desk.Look()));
        player.Check("Escape leads back to the editor", desk =>
        {
            desk.Press("Escape");
            return desk.LookAtRest(500).DifferenceTo(drawn!) < 0.02;
        });
        player.Click(Tiles[0], Row);
        player.Check("closing the window asks about unsaved changes", desk => Changes(desk, desk.Close) && desk.IsGameRunning);
        return player.Report();
    }

    private static bool Changes(Desk desk, Action act)
    {
        var before = desk.LookAtRest(300);
        act();
        return desk.LookAtRest(300).DifferenceTo(before) > 0.0003;
    }
}
