using VelModule.Network;
using VelModule.StoreUpdateBase;
using VelModule.StoreUpdateGoogleStore;
using VelModule.Utility;

namespace Coppermere.Services.Tests.StoreUpdate;

public sealed class StoreUpdateCheckerTests : ServicesFixture
{
    private static readonly VelVersion Installed = new("24.1.0", 10);

    [TestCase("11:2", 20, ExpectedResult = 11)]
    [TestCase("10:5 9:5", 20, ExpectedResult = 0, TestName = "Installed versions are ignored")]
    [TestCase("21:5", 20, ExpectedResult = 0, TestName = "Versions missing in the store are ignored")]
    [TestCase("12:2 11:3", 20, ExpectedResult = 11, TestName = "The more urgent update is selected")]
    [TestCase("11:3 12:3", 20, ExpectedResult = 12, TestName = "The newer of two equally urgent updates is selected")]
    [TestCase("11:5 12:9", 20, ExpectedResult = 12, TestName = "Priorities above the named ones are the most urgent")]
    public int Most_urgent_available_update_is_selected(string suggestions, int offered) => StoreUpdateChecker.SelectMostUrgent(
        suggestions.Split(' ').Select(text => text.Split(':'))
            .Select(pair => new VersionSuggestion { VersionCode = int.Parse(pair[0]), Priority = int.Parse(pair[1]) }),
        Installed, new(offered))?.VersionCode ?? 0;

    [Test]
    public void Failing_store_suggests_no_update()
    {
        StoreUpdateChecker.StoreVersionGetter = () => throw new InvalidOperationException("no store");
        StoreUpdateChecker.VersionSuggestionsGetter = () => Task.FromResult<IReadOnlyList<VersionSuggestion>>([new() { VersionCode = 11 }]);
        StoreUpdateChecker.InitializeAsync(Installed).Forget();
        Loop.Step();
        Assert.That(StoreUpdateChecker.IsNeedUpdate(), Is.False);
        Assert.That(TakeErrors(), Is.EqualTo(new[] { "no store" }));
    }

    [Test]
    public void Update_check_waits_for_a_network()
    {
        StoreUpdateChecker.StoreVersionGetter = () => Task.FromResult(new VelVersion("99.1.0", null));
        StoreUpdateChecker.VersionSuggestionsGetter = () => Task.FromResult<IReadOnlyList<VersionSuggestion>>([new() { Version = "99.1.0" }]);
        var hasNetwork = false;
        new StoreUpdateContext { HasNetwork = () => hasNetwork }.Initialize();
        Wait(10);
        Assert.That((StoreUpdateChecker.IsProgressing, StoreUpdateChecker.IsNeedUpdate()), Is.EqualTo((true, false)));
        hasNetwork = true;
        Wait(2);
        Assert.That(StoreUpdateChecker.IsNeedUpdate());
    }

    [TestCase("""[{ "version": "99.1.0", "priority": 3, "page": "https://game.test/new" }]""", "https://game.test/new")]
    [TestCase("""[{ "versionCode": 99010000, "priority": 3, "page": "https://game.test/new" }]""", "https://game.test/new",
        TestName = "Version code is enough")]
    [TestCase("""[{ "version": "99.1.0", "priority": 3 }]""", null, TestName = "Version without a page is ignored")]
    [TestCase("""[{ "version": "1.1.0", "priority": 5, "page": "https://game.test/old" }]""", null, TestName = "Older version is ignored")]
    [TestCase("[]", null)]
    public void Update_opens_the_page_of_the_newest_version(string answer, string? page)
    {
        Configure("""{ "storeUpdateUrl": "https://updates.test/", "hosts": { "updates.test": "updates" } }""");
        LocalServers.Add("updates", (_, _) => LocalServers.Text(answer));
        string? opened = null;
        AppUpdateHelper.AppUpdateManager = new UpdatePage(new())
        {
            Open = address =>
            {
                opened = address;
                return true;
            },
        };
        new StoreUpdateContext { HasNetwork = () => true }.Initialize();
        Assert.That(Await(StoreUpdateChecker.IsNeedUpdateAsync(5)), Is.EqualTo(page is not null));
        StoreUpdateChecker.ShowSystemUpdatePopup();
        Await(StoreUpdateChecker.IsNeedUpdateAsync(5));
        SpinWait.SpinUntil(() =>
        {
            Loop.Step();
            return opened == page;
        }, millisecondsTimeout: 2_000);
        Assert.That((opened, StoreUpdateChecker.IsNeedUpdateOnce(), StoreUpdateChecker.IsNeedUpdateOnce()), Is.EqualTo((page, page is not null, false)));
    }
}
