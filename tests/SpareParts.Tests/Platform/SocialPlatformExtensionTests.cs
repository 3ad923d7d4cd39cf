using VovUzorudid.Social;

namespace Coppermere.SpareParts.Tests;

public sealed class SocialPlatformExtensionTests : ServicesFixture
{
    [TestCase(SocialPlatformConfig.BestStage, 1)]
    [TestCase("other", 0)]
    public void Finds_leaderboards_by_ID_and_index(string id, int index)
    {
        var platform = SocialPlatformInstance.Instance;
        Assert.That(platform.GetBoardIndexByID(id), Is.EqualTo(index));
        Assert.That(platform.GetBoardByID(id), Is.EqualTo(id == "other" ? null : platform.GetBoardByIndex(index)));
        Assert.That((platform.GetBoardByIndex(-1), platform.GetBoardByIndex(2)), Is.EqualTo((default(Leaderboard), default(Leaderboard))));
    }

    [TestCase("gemmine", true, "ORCHARDHILL")]
    [TestCase("grassland", false, "")]
    [TestCase("luckyforest", false, "luckyforest")]
    [TestCase("other", true, "OTHER")]
    public void Achievements_use_other_names_for_some_themes(string theme, bool isUpper, string name) =>
        Assert.That(AchievementReporter.GetChangedThemeId(theme, isUpper), Is.EqualTo(name));
}
