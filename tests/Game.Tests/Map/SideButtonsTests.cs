using Coppermere.Player;
using Coppermere.Storage;

namespace Custom.Tests.Map;

public sealed class SideButtonsTests
{
    [TestCase("", "Video", true)]
    [TestCase("coppermere.isRich", "Video", false, TestName = "Who has paid gets no films")]
    [TestCase("REWARD_VIDEO_POPUP_TODAY_WATCH_COUNT_KEY", "Video", false)]
    [TestCase("", "Beginner", true)]
    [TestCase("HAS_PURCHASED_beginnersbundle", "Beginner", false)]
    [TestCase("", "Mail", false)]
    [TestCase("MAILBOX_HEART_COUNT_KEY", "Mail", true)]
    public void Buttons_come_and_go_by_themselves(string key, string button, bool isShown)
    {
        using var map = new OpenMap(won: 24);
        RewardVideoAds.Source = new SeenFilms();
        if (key.EndsWith("COUNT_KEY", StringComparison.Ordinal)) PreferencesHelper.AddCountToday(key, 3);
        else if (key.Length > 0) Preferences.Current.SetInt(key, 1);
        map.Step(60);
        Assert.That(map.World.Scenes.Active.Root.FindBelow<LevelPageMenu>()!.Thing.FindAllBelow<CustomButton>().Any(other => other.Thing.Parent!.Name == button), Is.EqualTo(isShown));
    }
}
