using VovUzorudid.AnalyticsBase;
using static VelModule.CommonLog.Constants;

namespace Coppermere.Levels.Tests;

public sealed class PlayersTests
{
    private const string Plays = """
        ann 1 won 5
        ann 2 left 3
        ann 2 won 2
        ann 3 left 9
        bob 1 won 8
        bob 2 won 1 new 0.75
        """;

    [Test]
    public void Reports_the_results_of_players_for_each_level()
    {
        var folder = Directory.CreateTempSubdirectory();
        foreach (var player in (string[])["ann", "bob"])
        {
            var file = new EventFile(Path.Combine(folder.FullName, player), "game");
            foreach (var play in Plays.Split('\n').Where(play => play.StartsWith(player, StringComparison.Ordinal))) Write(file, play);
            file.Write([new("event", "session")]);
            Write(file, $"{player} 1 won 0", time: "0"); // logs the same play again, as the game does after a power cut
        }
        File.AppendAllText(Path.Combine(folder.FullName, "bob", "game.txt"), """{"event":"Clearinfo","pla"""); // incomplete after a power cut

        Assert.That(Output.Of(() => Players.Run([folder.FullName])), Is.EqualTo("""
            level  version   players  plays    won  moves left  narrow  stopped here
                1  -               2      2  100 %         6.5       -             0
                2  -               1      2   50 %         2.0       -             0
                2  new             1      1  100 %         1.0    0.75             0
                3  -               1      1    0 %           -       -             1
            2 players have played 6 times.

            """));
    }

    private static void Write(EventFile file, string play, string? time = null)
    {
        var words = play.Trim().Split(' ');
        var id = string.Join(' ', words[..3]);
        file.Write(
        [
            new("logdate", time ?? id), new("event", ClearInfoEventName), new("vid", words[0]), new("play", id),
            new("level", words[1]), new("result", words[2]), new("moves_left", words[3]),
            .. words.Length > 4 ? [new("version", words[4]), new("narrowness", words[5])] : Array.Empty<KeyValuePair<string, object>>(),
        ]);
    }
}
