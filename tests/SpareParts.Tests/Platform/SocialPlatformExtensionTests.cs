using VovUzorudid.Social;

namespace Coppermere.SpareParts.Tests;

public sealed class SocialPlatformExtensionTests : ServicesFixture
{
    [TestCase(SocialPlatformConfig.BestStage, 1)]
    [TestCase("other", 0)]
    public void Rankings_are_found_by_name_and_place(string id, int place)
    {
        var platform = SocialPlatformInstance.Instance;
        Assert.That(platform.GetBoardIndexByID(id), Is.EqualTo(place));
        Assert.That(platform.GetBoardByID(id), Is.EqualTo(id == "other" ? null : platform.GetBoardByIndex(place)));
        Assert.That((platform.GetBoardByIndex(-1), platform.GetBoardByIndex(2)), Is.EqualTo((default(Leaderboard), default(Leaderboard))));
    }

    [TestCase("gemmine", true, "ORCHARDHILL")]
    [TestCase("grassland", false, "")]
    [TestCase("luckyforest", false, "luckyforest")]
    [TestCase("other", true, "OTHER")]
    public void Themes_have_other_names_among_achievements(string theme, bool isUpper, string name) =>
        Assert.That(AchievementReporter.GetChangedThemeId(theme, isUpper), Is.EqualTo(name));
}
