namespace Coppermere.Levels.Tests;

public sealed class PlayingTests
{
    [Test]
    public void Long_file_names_are_separated_from_the_results()
    {
        var file = Path.Combine(Directory.CreateTempSubdirectory().FullName, "orchard.txt");
        File.WriteAllText(file, "moves: 9\ngoal: destroy a 9\ncolors: a b c d\n\nboard:\n+++++\n?????\n?????\n?????\n?????\n");
        Assert.That(Output.Of(() => Playing.Run([file, "--games", "1"])), Does.Match(@"orchard\.txt +\d+ %"));
    }
}
