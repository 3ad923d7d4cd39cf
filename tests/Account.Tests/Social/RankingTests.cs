using Coppermere.Player;
using VovUzorudid.Social;

namespace Coppermere.Account.Tests;

public sealed class RankingTests : AccountFixture
{
    [Test]
    public void Whoever_shares_the_folder_is_in_the_ranking()
    {
        StartOn(new());
        UserManager.UserName = "fox";
        Play(stars: 500);
        StartOn(new());
        Assert.That(Play(stars: 100), Has.Length.EqualTo(13).And.Some.Matches<Rank>(rank => rank is { Name: "fox", Score: 500, IsMe: false }));

        Directory.Delete(Folder, recursive: true);
        Assert.That(Play(stars: 100), Is.Null);
    }

    private Rank[]? Play(int stars)
    {
        var service = new LocalSocialHelper(new(Folder, isShared: true));
        Await(service.ReportScore(SocialPlatformConfig.StarCollector, stars));
        return Await(service.LoadRanking(SocialPlatformConfig.StarCollector))?.ToArray();
    }
}
