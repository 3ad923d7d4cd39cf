using VelModule.Utility;

namespace Coppermere.SpareParts.Tests;

public sealed class TextExtensionTests
{
    [TestCase("1,3-5,,8-", 1, 3, 4, 5, 8, 9, 10)]
    [TestCase("-", 0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10)]
    [TestCase("-4", -4)]
    [TestCase("5-3,x,1-2-3,a-2, 7 ", 7)]
    public void Reads_numbers_and_ranges(string query, params int[] indices) =>
        Assert.That(query.QueryToIndices(0, 10), Is.EqualTo(indices));

    [TestCase("00:00:00", "Right Now!")]
    [TestCase("-00:00:00.3", "0 Seconds Ago")]
    [TestCase("-00:01:30", "A Minute Ago")]
    [TestCase("03:20:00", "In 3 Hours")]
    [TestCase("-1.12:00:00", "Yesterday")]
    [TestCase("-40.00:00:00", "One Month Ago")]
    [TestCase("400.00:00:00", "In One Year")]
    [TestCase("-800.00:00:00", "2 Years Ago")]
    public void Describes_relative_times(string fromNow, string text) =>
        Assert.That(DateTimeHelper.GetFriendlyRelativeTime(TimeSpan.Parse(fromNow)), Is.EqualTo(text));

    [TestCase("00:00:30", "Seconds")]
    [TestCase("00:44:36", "45 Min")]
    [TestCase("-02:00:00", "2 Hrs from Now")]
    [TestCase("60.00:00:00", "2 Months")]
    [TestCase("800.00:00:00", "2 Years")]
    public void Describes_relative_times_in_short_form(string ago, string text) =>
        Assert.That(DateTimeHelper.ToRelativeDate(TimeSpan.Parse(ago)), Is.EqualTo(text));

    [TestCase("Report.TXT", "*.txt", true)]
    [TestCase("ab", "a?b", false)]
    [TestCase("a\nb\n", "a?b?", true)]
    [TestCase("a\n", "a", false)]
    [TestCase("abc", "a.c", false)]
    public void Like_supports_wildcards(string text, string wildcard, bool isLike) =>
        Assert.That(text.Like(wildcard), Is.EqualTo(isLike));

    [Test]
    public void Hash_is_the_same_in_every_process() => Assert.That("a".Hash(), Is.EqualTo(177670));
}
