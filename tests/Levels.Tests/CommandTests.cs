namespace Coppermere.Levels.Tests;

public sealed class CommandTests
{
    // With "table levels.csv --tak levels.csv", the command would overwrite the table that it should read.
    [TestCase("levels.csv --take levels.csv", null)]
    [TestCase("levels.csv --tak levels.csv", "--tak")]
    [TestCase("--help", "--help")]
    public void Misspelled_options_are_found(string arguments, string? option) =>
        Assert.That(new Command("table", "[FILE] [--take FILE]", "", _ => 0).FindUnknownOption(arguments.Split(' ')), Is.EqualTo(option));
}
