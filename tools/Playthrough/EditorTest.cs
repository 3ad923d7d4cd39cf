/*
 * Runs the game's editor on a temporary copy of the levels and returns the exit code of the test's
 * report. The steps build on each other: three pieces are drawn in level 001, the last is removed
 * and restored, the number of moves is changed, and only then is the level saved, played and left
 * again. Results are judged by screenshots and by the text of the saved file, so the order of the
 * steps matters.
 */
namespace Coppermere.Playthrough;

/// <summary>A test that uses the level editor with the mouse and with keyboard shortcuts.</summary>
internal static class EditorTest
{
    private const int Row = 529; // y position of the three tiles on which the test draws, in canvas units

    private static readonly (int X, int Y) StripedStrawberry = (70, 962), YellowBomb = (106, 1042), RainbowFruit = (34, 1120),
        Moves = (392, 1155), PlayButton = (654, 26);
    private static readonly int[] Tiles = [238, 299, 360];

    public static int Run(string game, string levels, string pictures)
    {
        var copy = Directory.CreateTempSubdirectory("levels").FullName;
        try
        {
            foreach (var level in Directory.GetFiles(levels, "*.txt")) File.Copy(level, Path.Combine(copy, Path.GetFileName(level)));
            // Disposed at the end of the try block, so the game is killed before the finally block
            // deletes the folder that it uses.
            using var test = new GameTest(game, pictures, "--editor", copy);
            return DrawLevel(test, Path.Combine(copy, "001.txt"));
        }
        finally
        {
            Directory.Delete(copy, recursive: true);
        }
    }

    private static int DrawLevel(GameTest test, string file)
    {
        var before = File.ReadAllText(file);
        Screenshot? drawn = null;
        test.Check("the editor opens a level",
            desktop => desktop.TakeScreenshot().CountColors() > 200 && desktop.TakeScreenshot().HueAt(PlayButton.X + 40, PlayButton.Y + 12) is > 85 and < 150);
        foreach (var ((x, y), tile) in new[] { StripedStrawberry, YellowBomb, RainbowFruit }.Zip(Tiles))
        {
            test.Click(x, y);
            test.CheckClick($"a click places a piece, at {tile}", tile, Row);
        }

        // The mouse still rests on the last tile, so this click needs no coordinates.
        test.Check("a right click removes the last piece", desktop => Changes(desktop, () => desktop.Click(button: 3)));
        test.Check("undo restores the piece", desktop => Changes(desktop, () => desktop.Press("ctrl+z")));
        test.Click(Moves.X, Moves.Y);
        test.Check("the number of moves can be changed", desktop => Changes(desktop, () => desktop.Press("ctrl+a", "2", "5", "Return")));
        test.Check("the file doesn't change before saving", _ => File.ReadAllText(file) == before);
        test.Check("the level is saved", desktop =>
        {
            // Check repeats this until it succeeds, so a file that is written late is read again
            // after another ctrl+s.
            desktop.Press("ctrl+s");
            return File.ReadAllText(file).Split('\n') is [var note, "moves: 25", ..] text
                && before.StartsWith(note, StringComparison.Ordinal)
                && text.Any(line => line.Contains("|a") && line.Contains("*b") && line.Contains('%'));
        });
        test.Check("the editor shows the saved level", desktop => (drawn = desktop.TakeScreenshotAtRest(500)).CountColors() > 200);
        test.Click(PlayButton.X, PlayButton.Y);
        test.Check("the level can be played immediately", desktop => Level.IsOpen(desktop.TakeScreenshot()));
        test.Check("Escape leads back to the editor", desktop =>
        {
            desktop.Press("Escape");
            return desktop.TakeScreenshotAtRest(500).DifferenceTo(drawn!) < 0.02;
        });
        // Makes a new change after saving, so that closing has something to ask about.
        test.Click(Tiles[0], Row);
        test.Check("closing the window asks about unsaved changes", desktop => Changes(desktop, desktop.Close) && desktop.IsGameRunning);
        return test.Report();
    }

    /// <summary>
    /// Takes both pictures at rest, so that a running animation doesn't count as a change. Inside
    /// Check, a result of false performs the change again.
    /// </summary>
    private static bool Changes(Desktop desktop, Action change)
    {
        var before = desktop.TakeScreenshotAtRest(300);
        change();
        return desktop.TakeScreenshotAtRest(300).DifferenceTo(before) > 0.0003;
    }
}
