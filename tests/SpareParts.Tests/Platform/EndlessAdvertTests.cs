using Tarnwick.Promotion;

namespace Coppermere.SpareParts.Tests;

public sealed class EndlessAdvertTests : IMediationHelper, IAdvert
{
    private readonly TaskCompletionSource<bool> _shown = new();

    public string Network => "test";

    public float Revenue => 0;

    public Task<IAdvert?> Load(Order order, bool isPersonal) => Task.FromResult<IAdvert?>(this);

    public void SetAdsMuted(bool muted) { }

    public Task<bool> Show(CancellationToken stop) => _shown.Task;

    [Test]
    public void An_advert_can_be_taken_away_earlier_once()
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

    /// <param name="told">What the advert says itself, a second after the player's return.</param>
    /// <param name="isSeen">What he gets.</param>
    [TestCase(null, true)]
    [TestCase(false, false)]
    [TestCase(true, true)]
    public void Who_is_back_from_a_film_outside_the_game_need_not_wait_for_its_end(bool? told, bool isSeen)
    {
        using var loop = new GameLoop();
        var advert = new EndlessAdvertTests();
        var shown = new AdManagerVideoClosedCallbackSafeResolver(advert).Show(default);
        Pass(30);
        loop.App.Pause();
        loop.App.Resume();
        Pass(1);
        Assert.That(shown.IsCompleted, Is.False);
        if (told is { } answer) advert._shown.SetResult(answer);
        Pass(2);
        Assert.That(shown.Result, Is.EqualTo(isSeen));

        void Pass(int seconds)
        {
            for (; seconds > 0; seconds--) loop.Step(1);
        }
    }
}
