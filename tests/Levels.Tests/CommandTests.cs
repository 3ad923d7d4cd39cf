namespace Coppermere.Levels.Tests;

public sealed class CommandTests
{
    // With "table levels.csv --tak levels.csv", the command would overwrite the table that it should read.
    [TestCase("[FILE] [--take FILE]", "levels.csv --take levels.csv", null)]
    [TestCase("[FILE] [--take FILE]", "levels.csv --tak levels.csv", "--tak")]
    [TestCase("[FILE] [--take FILE]", "--help", "--help")]
    [TestCase("LEVELS [--games N]", "1 --games 5 3", "3")]
    [TestCase("PLACE [--players]", "folder --players other", "other")]
    [TestCase("LEVEL…", "1 3", null)]
    public void Misspelled_options_and_surplus_words_are_found(string usage, string arguments, string? unexpected) =>
        Assert.That(new Command("", usage, "", _ => 0).FindUnexpected(arguments.Split(' ')), Is.EqualTo(unexpected));
}
