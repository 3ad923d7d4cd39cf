using VelModule.Utility;

namespace Coppermere.Foundation.Tests;

public sealed class VersionTests
{
    [TestCase("1.2.3.4", 1, 2, 3)]
    [TestCase("v2.10.0-beta", 2, 10, 0)]
    public void Takes_three_numbers_out_of_a_text(string text, int major, int minor, int patch)
    {
        var version = new SemanticVersion(text);

        Assert.That((version.Major, version.Minor, version.Patch), Is.EqualTo((major, minor, patch)));
        Assert.That(version.ToString(), Is.EqualTo(text));
        Assert.That(() => new SemanticVersion("1.2"), Throws.InstanceOf<FormatException>());
    }

    [TestCase("1.2.3", null, "1.10.0", null, -1)]
    [TestCase("1.2.3", 11, "1.2.4", 10, 1)] // the code outranks the numbers
    [TestCase("1.2.3", 5, "1.2.4", null, -1)]
    [TestCase("1.2.3", 5, "1.2.3", null, 0)]
    [TestCase(null, 7, null, 9, -1)]
    [TestCase(null, 7, "1.0.0", 7, 0)]
    public void Orders_versions_by_what_both_have(string? text, int? code, string? otherText, int? otherCode, int order)
    {
        VelVersion version = new(text, code), other = new(otherText, otherCode);

        Assert.That(Math.Sign(version.CompareTo(other)), Is.EqualTo(order));
        Assert.That(Math.Sign(other.CompareTo(version)), Is.EqualTo(-order));
    }

    [Test]
    public void A_text_alone_and_a_code_alone_have_no_order() =>
        Assert.That(() => new VelVersion(7) < new VelVersion("1.0.0", null), Throws.InvalidOperationException);
}
