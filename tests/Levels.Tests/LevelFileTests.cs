namespace Coppermere.Levels.Tests;

public sealed class LevelFileTests
{
    [TestCase("12", "12")]
    [TestCase("1-3,7", "1 2 3 7")]
    [TestCase("my-levels/one.txt", "my-levels/one.txt")]
    public void Levels_can_be_given_one_by_one_or_as_ranges(string ranges, string expected) =>
        Assert.That(string.Join(' ', LevelFile.InRanges(ranges)), Is.EqualTo(expected));

    [Test]
    public void Incomplete_lists_of_levels_are_rejected() => Assert.That(() => LevelFile.InRanges("1-20,"), Throws.TypeOf<FormatException>());

    [Test]
    public void Missing_levels_are_reported_before_other_levels_are_played() =>
        Assert.That(() => LevelFile.Numbered("1-3"), Throws.TypeOf<FormatException>());
}
