using System.Text;
using Coppermere.Content;
using Coppermere.Storage;
using Tarnwick;
using Tarnwick.Promotion;

namespace Custom.Tests.Adverts;

public sealed class FilmTests
{
    [Test]
    public void A_film_answers_also_when_it_is_left([Values("", "Close", "Escape", "Curtain")] string way)
    {
        using var game = new GameScreen();
        AdManager.Instance.SetMediationHelper(new LocalFilms());
        IVideoAds ads = AdManager.Instance;
        var answer = ads.Show("test");
        game.Step(60);
        if (way == "Close") game.Click(way);
        if (way == "Escape") game.PressEscape();
        if (way == "Curtain")
        {
            var countdown = game.World.Scenes.Lasting.Root.FindBelow<FilmScreen>()!.Thing.FindAllBelow<Label>()[0];
            Assert.That(game.Until(() => countdown.Text == "0"));
            game.Click("Close");
        }
        Assert.That(game.Until(() => answer.IsCompleted, 900));
        Assert.That(answer.Result, Is.EqualTo(way is "" or "Curtain"));
        game.Step(2);
        Assert.That(game.World.Scenes.Lasting.Root.FindBelow<FilmScreen>(), Is.Null);
        Assert.That(game.World.Scenes.Lasting.Root.FindBelow<MessageBoxAnim>() is null, Is.EqualTo(answer.Result)); // a friendly word instead
        Assert.That(game.Until(() => ads.IsReady));
        ads.Show("test").Forget();
        game.Step(2);
        Assert.That(game.World.Scenes.Lasting.Root.FindBelow<MessageBoxAnim>(), Is.Null, "it was about the last one");
    }

    [Test]
    public void Who_closes_the_game_during_a_film_leaves_no_error()
    {
        using var game = new GameScreen(); // looks for errors in the end
        AdManager.Instance.SetMediationHelper(new LocalFilms());
        ((IVideoAds)AdManager.Instance).Show("test").Forget();
        game.Step(60);
    }

    [TestCase("films", true)]
    [TestCase("off", false)]
    [TestCase("slow", false)]
    [TestCase("broken", false)]
    public void Nobody_is_offered_a_film_that_does_not_come(string network, bool isOffered)
    {
        using var game = new GameScreen();
        var order = $$"""{ "mediation": "", "order": [{ "adNetwork": "{{network}}", "adType": "VIDEO", "primaryKey": "test" }] }""";
        Resources.Current = Resources.InMemory(new Dictionary<string, byte[]> { ["adconfig.none"] = Encoding.UTF8.GetBytes(order) }).Before(Resources.Current);
        AdManager.Instance.SetMediationHelper(new LocalFilms());
        RewardVideoAds.Source = AdManager.Instance;
        game.Step(60);
        Assert.That(RewardVideoAds.IsAvailableRewardVideoAd, Is.EqualTo(isOffered));
        game.TakeErrors();
    }

    [Test]
    public void Every_film_can_be_played()
    {
        using var game = new GameScreen();
        foreach (var film in Film.All)
        {
            Assert.That(film.Cues, Is.Ordered.By(nameof(FilmCue.Time)));
            var screen = new FilmScreen(film);
            game.World.Scenes.Lasting.Root.Add(screen);
            Assert.That(game.Until(() => screen.Ended.IsCompleted, 900) && screen.Ended.Result, film.Cues[0].What);
        }
    }

    /// <summary>Which films a player has seen is kept only with his consent, and forgotten with it.</summary>
    [Test]
    public void Films_are_remembered_for_who_allows_it()
    {
        using var game = new GameScreen();
        var films = new LocalFilms();
        Watch();
        Assert.That(Preferences.Current.HasKey("NEXT_FILM"), Is.False);
        Platform.IsTargetingAdsAgreed = true;
        Watch();
        Assert.That(Preferences.Current.HasKey("NEXT_FILM"));
        Platform.IsTargetingAdsAgreed = false;
        Assert.That(Preferences.Current.HasKey("NEXT_FILM"), Is.False);

        void Watch()
        {
            using var stop = new CancellationTokenSource();
            films.Load(new("", AdType.INTERSTITIAL, ""), isPersonal: false).Result!.Show(stop.Token).Forget();
            stop.Cancel();
        }
    }
}
