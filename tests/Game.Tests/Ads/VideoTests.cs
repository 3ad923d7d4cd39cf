using System.Text;
using Coppermere.Content;
using Coppermere.Storage;
using HeartSystem;
using Tarnwick;
using Tarnwick.Promotion;

namespace Custom.Tests.Ads;

public sealed class VideoTests
{
    [Test]
    public void Video_reports_whether_the_player_watched_to_the_end([Values("", "Close", "Escape", "Curtain")] string closing)
    {
        using var game = new GameScreen();
        AdManager.Instance.SetMediationHelper(new LocalVideoAds());
        IVideoAds ads = AdManager.Instance;
        var answer = ads.Show("test");
        game.Step(60);
        if (closing == "Close") game.Click(closing);
        if (closing == "Escape") game.PressEscape();
        if (closing == "Curtain")
        {
            var countdown = game.World.Scenes.Persistent.Root.FindBelow<VideoScreen>()!.Thing.FindAllBelow<Label>()[0];
            Assert.That(game.Until(() => countdown.Text == "0"));
            game.Click("Close");
        }
        Assert.That(game.Until(() => answer.IsCompleted, 900));
        Assert.That(answer.Result, Is.EqualTo(closing is "" or "Curtain"));
        game.Step(2);
        Assert.That(game.World.Scenes.Persistent.Root.FindBelow<VideoScreen>(), Is.Null);
        Assert.That(game.World.Scenes.Persistent.Root.FindBelow<MessageBoxAnim>() is null, Is.EqualTo(answer.Result)); // players without a reward see a message
        Assert.That(game.Until(() => ads.IsReady));
        ads.Show("test").Forget();
        game.Step(2);
        Assert.That(game.World.Scenes.Persistent.Root.FindBelow<MessageBoxAnim>(), Is.Null, "the message was about the previous video");
    }

    [Test]
    public void A_video_is_offered_again_as_soon_as_it_is_closed()
    {
        const string offer = "+1  <sprite=1>";
        using var game = new GameScreen();
        AdManager.Instance.SetMediationHelper(new LocalVideoAds());
        RewardVideoAds.Source = AdManager.Instance;
        HeartManager.UseHeart(1, "test");
        HeartPopup.Kind.Show().Forget();
        game.Step(60);
        game.Press(offer);
        game.Step(100); // the popup behind the video is updated
        game.PressEscape();
        Assert.DoesNotThrow(() => game.Press(offer));
    }

    [Test]
    public void Closing_the_game_during_a_video_causes_no_error()
    {
        using var game = new GameScreen(); // its Dispose method fails the test if an error was logged
        AdManager.Instance.SetMediationHelper(new LocalVideoAds());
        ((IVideoAds)AdManager.Instance).Show("test").Forget();
        game.Step(60);
    }

    [TestCase("films", true)]
    [TestCase("off", false)]
    [TestCase("slow", false)]
    [TestCase("broken", false)]
    public void Videos_are_offered_only_if_they_are_available(string network, bool isOffered)
    {
        using var game = new GameScreen();
        var order = $$"""{ "mediation": "", "order": [{ "adNetwork": "{{network}}", "adType": "VIDEO", "primaryKey": "test" }] }""";
        Resources.Current = Resources.InMemory(new Dictionary<string, byte[]> { ["adconfig.none"] = Encoding.UTF8.GetBytes(order) })
            .WithFallback(Resources.Current);
        AdManager.Instance.SetMediationHelper(new LocalVideoAds());
        RewardVideoAds.Source = AdManager.Instance;
        game.Step(60);
        Assert.That(RewardVideoAds.IsAvailableRewardVideoAd, Is.EqualTo(isOffered));
        game.TakeErrors();
    }

    [Test]
    public void Every_video_can_be_played()
    {
        using var game = new GameScreen();
        foreach (var video in Video.All)
        {
            Assert.That(video.Cues, Is.Ordered.By(nameof(VideoCue.Time)));
            var screen = new VideoScreen(video);
            game.World.Scenes.Persistent.Root.Add(screen);
            Assert.That(game.Until(() => screen.Ended.IsCompleted, 900) && screen.Ended.Result, video.Cues[0].Text);
        }
    }

    /// <summary>The position in the list of videos is stored only with consent, and deleted when the consent is withdrawn.</summary>
    [Test]
    public void Next_video_is_stored_only_with_the_players_consent()
    {
        using var game = new GameScreen();
        var ads = new LocalVideoAds();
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
            ads.Load(new("", AdType.INTERSTITIAL, ""), isPersonal: false).Result!.Show(stop.Token).Forget();
            stop.Cancel();
        }
    }
}
