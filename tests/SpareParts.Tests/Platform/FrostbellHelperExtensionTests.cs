using VovUzorudid.Frostbell;

namespace Coppermere.SpareParts.Tests;

public sealed class FrostbellHelperExtensionTests : ServicesFixture
{
    [TestCase("maker.fruits.match", "match")]
    [TestCase("match", "match")]
    public void Repository_ID_is_the_last_part_of_the_bundle_name(string bundle, string repository)
    {
        Configure($$"""{ "bundle": "{{bundle}}" }""");
        Assert.That(FrostbellHelper.GetRepositoryId(), Is.EqualTo(repository));
    }
}
