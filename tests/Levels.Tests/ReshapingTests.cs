namespace Coppermere.Levels.Tests;

public sealed class ReshapingTests
{
    private const string Barn = "moves: 20\ngoal: destroy c 40\ngoal: clear #\ncolors: a b c d e\n\nboard:\n+ + +\n#3 a(2 #1\nb:2 _ [@]8\n";

    [TestCase("colors: a b c d e", "colors: a b c+ d e")] // the plus makes the color of a goal more frequent
    [TestCase("destroy c 40", "destroy c 34")]
    [TestCase("#3 a(2 #1\nb:2 _ [@]8", "#2 a(2 #1\nb:1 _ [@]8")] // obstacles need one hit less, but at least one; other numbers stay
    [TestCase("colors: a b c d e", "colors: a b c d")]
    public void Easier_versions_keep_the_arrangement_of_pieces(string part, string easier) =>
        Assert.That(Reshaping.Easier(Barn), Does.Contain(Barn.Replace(part, easier, StringComparison.Ordinal)));

    [TestCase("a b c d")]
    [TestCase("a+ b+ c d")]
    public void At_least_four_colors_are_left(string colors)
    {
        var barn = Barn.Replace("a b c d e", colors, StringComparison.Ordinal);
        Assert.That(Reshaping.Easier(barn), Has.All.Match(@"colors:( [a-d]\+?){4}\n"));
    }

    [Test]
    public void Colors_of_goals_are_never_removed()
    {
        var barn = Barn.Replace("destroy c", "destroy e", StringComparison.Ordinal);
        Assert.That(Reshaping.Easier(barn), Has.All.Contains("d e").Or.Contains("d e+"));
    }
}
