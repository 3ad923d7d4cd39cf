using Tarnwick.Promotion;

namespace Coppermere.SpareParts.Tests;

public sealed class EndlessAdTests : IMediationHelper, IAd
{
    private readonly TaskCompletionSource<bool> _shown = new();

    public string Network => "test";

    public float Revenue => 0;

    public Task<IAd?> Load(Order order, bool isPersonal) => Task.FromResult<IAd?>(this);

    public void SetAdsMuted(bool muted) { }

    public Task<bool> Show(CancellationToken stop) => _shown.Task;

    [Test]
    public void ReserveKillAds_shortens_only_the_next_ad()
    {
        using var game = new GameScreen();
        AdManager.Instance.SetMediationHelper(this);
        AdManager.Instance.ReserveKillAds(10);
        foreach (var seconds in (int[])[10, 60])
        {
            var answer = AdManager.Instance.ShowVideo("test");
            game.Step((seconds - 1) * Clock.Rate);
            Assert.That(answer.IsCompleted, Is.False);
            game.Step(2 * Clock.Rate);
            Assert.That(answer.Result, Is.EqualTo(AdResult.COMPLETE_SHOW));
        }
    }

    /// <param name="reported">Result that the ad reports a second after the player's return; null if it reports nothing.</param>
    /// <param name="isSeen">The ad counts as watched.</param>
    [TestCase(null, true)]
    [TestCase(false, false)]
    [TestCase(true, true)]
    public void Ad_counts_as_watched_when_the_player_returns_unless_it_reports_otherwise(bool? reported, bool isSeen)
    {
        using var loop = new GameLoop();
        var ad = new EndlessAdTests();
        var shown = new AdManagerVideoClosedCallbackSafeResolver(ad).Show(default);
        RunFor(30);
        loop.App.Pause();
        loop.App.Resume();
        RunFor(1);
        Assert.That(shown.IsCompleted, Is.False);
        if (reported is { } answer) ad._shown.SetResult(answer);
        RunFor(2);
        Assert.That(shown.Result, Is.EqualTo(isSeen));

        void RunFor(int seconds)
        {
            for (; seconds > 0; seconds--) loop.Step(1);
        }
    }
}
