using VelModule.Utility;

namespace Coppermere.Foundation.Tests;

public sealed class VersionTests
{
    [TestCase("1.2.3.4", 1, 2, 3)]
    [TestCase("v2.10.0-beta", 2, 10, 0)]
    public void Version_is_read_from_three_numbers_in_a_text(string text, int major, int minor, int patch)
    {
        var version = new SemanticVersion(text);

        Assert.That((version.Major, version.Minor, version.Patch), Is.EqualTo((major, minor, patch)));
        Assert.That(version.ToString(), Is.EqualTo(text));
        Assert.That(() => new SemanticVersion("1.2"), Throws.InstanceOf<FormatException>());
    }

    [TestCase("1.2.3", null, "1.10.0", null, -1)]
    [TestCase("1.2.3", 11, "1.2.4", 10, 1)] // the version codes 11 and 10 decide, not the three numbers
    [TestCase("1.2.3", 5, "1.2.4", null, -1)]
    [TestCase("1.2.3", 5, "1.2.3", null, 0)]
    [TestCase(null, 7, null, 9, -1)]
    [TestCase(null, 7, "1.0.0", 7, 0)]
    public void Versions_are_compared_by_the_parts_that_both_have(string? text, int? code, string? otherText, int? otherCode, int order)
    {
        VelVersion version = new(text, code), other = new(otherText, otherCode);

        Assert.That(Math.Sign(version.CompareTo(other)), Is.EqualTo(order));
        Assert.That(Math.Sign(other.CompareTo(version)), Is.EqualTo(-order));
    }

    [Test]
    public void Version_with_only_a_text_cannot_be_compared_with_only_a_code() =>
        Assert.That(() => new VelVersion(7) < new VelVersion("1.0.0", null), Throws.InvalidOperationException);
}
