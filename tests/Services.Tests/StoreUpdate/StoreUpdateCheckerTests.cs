using VelModule.StoreUpdateBase;
using VelModule.Utility;

namespace Coppermere.Services.Tests.StoreUpdate;

public sealed class StoreUpdateCheckerTests : ServicesFixture
{
    private static readonly VelVersion Installed = new("24.1.0", 10);

    [TestCase("11:2", 20, ExpectedResult = 11)]
    [TestCase("10:5 9:5", 20, ExpectedResult = 0, TestName = "The player has them")]
    [TestCase("21:5", 20, ExpectedResult = 0, TestName = "The store doesn't have it yet")]
    [TestCase("12:2 11:3", 20, ExpectedResult = 11, TestName = "The more urgent one")]
    [TestCase("11:3 12:3", 20, ExpectedResult = 12, TestName = "The newer one")]
    [TestCase("11:5 12:9", 20, ExpectedResult = 12, TestName = "Beyond the most urgent there is one more step")]
    public int Chooses(string suggestions, int offered) => StoreUpdateChecker.Choose(
        suggestions.Split(' ').Select(text => text.Split(':')).Select(pair => new VersionSuggestion { VersionCode = int.Parse(pair[0]), Priority = int.Parse(pair[1]) }),
        Installed, new(offered))?.VersionCode ?? 0;

    [Test]
    public void A_server_that_fails_advises_nothing_and_holds_nobody_up()
    {
        StoreUpdateChecker.StoreVersionGetter = () => throw new InvalidOperationException("no store");
        StoreUpdateChecker.VersionSuggestionsGetter = () => Task.FromResult<IReadOnlyList<VersionSuggestion>>([new() { VersionCode = 11 }]);
        StoreUpdateChecker.InitializeAsync(Installed).Forget();
        Loop.Step();
        Assert.That(StoreUpdateChecker.IsNeedUpdate(), Is.False);
        Assert.That(TakeErrors(), Is.EqualTo(new[] { "no store" }));
    }
}
