using VovUzorudid.Frostbell;

namespace Coppermere.SpareParts.Tests;

public sealed class FrostbellHelperExtensionTests : ServicesFixture
{
    [TestCase("maker.fruits.match", "match")]
    [TestCase("match", "match")]
    public void Gifts_go_by_the_last_name_of_the_game(string bundle, string repository)
    {
        Configure($$"""{ "bundle": "{{bundle}}" }""");
        Assert.That(FrostbellHelper.GetRepositoryId(), Is.EqualTo(repository));
    }
}
