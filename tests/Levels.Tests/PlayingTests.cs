namespace Coppermere.Levels.Tests;

public sealed class PlayingTests
{
    [Test]
    public void The_name_of_a_file_stands_apart_from_what_is_told_of_it()
    {
        var file = Path.Combine(Directory.CreateTempSubdirectory().FullName, "orchard.txt");
        File.WriteAllText(file, "moves: 9\ngoal: destroy a 9\ncolors: a b c d\n\nboard:\n+++++\n?????\n?????\n?????\n?????\n");
        Assert.That(Told.By(() => Playing.Run([file, "--games", "1"])), Does.Match(@"orchard\.txt +\d+ %"));
    }
}
