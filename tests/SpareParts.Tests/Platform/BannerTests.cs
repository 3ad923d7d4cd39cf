using System.Text;
using Coppermere.Content;
using Coppermere.Player;
using Tarnwick.Promotion;

namespace Coppermere.SpareParts.Tests;

public sealed class BannerTests
{
    [TestCase("BANNER", "below", "Leaderboard", true, 180)]
    [TestCase("BANNER", "none", "Banner", false, 100)]
    [TestCase("VIDEO", "for a gift", "AdaptiveBanner", false, 100)]
    public void Banner_is_shown_only_with_an_order_and_before_the_player_pays(string type, string key, string size, bool isShown, int height)
    {
        using var game = new GameScreen();
        Resources.Current = Resources.InMemory(new Dictionary<string, byte[]>
        {
            ["adconfig.none"] = Encoding.UTF8.GetBytes(
                $$"""{ "mediation": "films", "bannerSize": "{{size}}", "order": [{ "adNetwork": "films", "adType": "{{type}}", "primaryKey": "{{key}}" }] }"""),
        }).WithFallback(Resources.Current);
        Assert.That((IsVisible(), AdManager.GetBannerHeightInPixel()), Is.EqualTo((false, height)));
        AdManager.Instance.ShowBanner();
        Assert.That(IsVisible(), Is.EqualTo(isShown));
        AdManager.Instance.BannerReload();
        Assert.That(IsVisible(), Is.EqualTo(isShown));
        AdManager.Instance.HideBanner();
        Assert.That(IsVisible(), Is.False);
        AdManager.Instance.ShowBanner();
        PreferencesHelper.SetBool("coppermere.isRich", true);
        Assert.That(IsVisible(), Is.False);

        bool IsVisible()
        {
            game.Step(2);
            return game.World.Scenes.Persistent.Root.Child("Banner") is not null;
        }
    }
}
