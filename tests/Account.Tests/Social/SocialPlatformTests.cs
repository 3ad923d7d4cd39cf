using Coppermere.Player;
using Tarnwick;
using VovUzorudid.Social;

namespace Coppermere.Account.Tests;

public sealed class SocialPlatformTests : ServicesFixture
{
    private static SocialPlatformInstance Platform => SocialPlatformInstance.Instance;

    [TestCase(19, 0)]
    [TestCase(20, 1)]
    [TestCase(120, 3)]
    [TestCase(1700, 21)]
    public async Task Stars_bring_achievements(int stars, int achievements)
    {
        PlayerInfo.Clear((stars + 2) / 3);
        for (var level = 1; stars > 0; level++, stars -= 3) StarCount.Set(level, Math.Min(stars, 3));
        await Platform.Authenticate();
        await AchievementReporter.SyncAchievement(isForce: true);
        Assert.That(await Platform.SocialThirdPartyHelper.LoadAchievements(), Has.Count.EqualTo(achievements));
    }

    [Test]
    public async Task Known_achievements_are_only_reported_again_when_forced()
    {
        PlayerInfo.Clear(7);
        for (var level = 1; level <= 7; level++) StarCount.Set(level, 3);
        await AchievementReporter.SyncAchievement(isForce: false); // fails, because the player isn't signed in
        await Platform.Authenticate();
        foreach (var (isForce, reached) in new[] { (false, 1), (false, 0), (true, 1) })
        {
            await AchievementReporter.SyncAchievement(isForce);
            Assert.That(await Platform.SocialThirdPartyHelper.LoadAchievements(), Has.Count.EqualTo(reached));
            Platform.SocialThirdPartyHelper.Reset();
        }
    }

    [Test]
    public async Task Failed_reports_are_sent_again()
    {
        Assert.That(await SocialInfoReporter.ReportScore(50, SocialPlatformConfig.StarCollector), Is.False);
        Assert.That(await SocialInfoReporter.ReportProgress(100, SocialPlatformConfig.Achievements[0].Id), Is.False);
        Restart();
        await Platform.Authenticate();
        await SocialInfoReporter.SyncLeaderBoard();
        await SocialInfoReporter.SyncAchievements();
        Assert.That((await Platform.SocialThirdPartyHelper.LoadRanking(SocialPlatformConfig.StarCollector))!.Single(rank => rank.IsMe).Score, Is.EqualTo(50));
        Assert.That(await Platform.SocialThirdPartyHelper.LoadAchievements(), Has.Count.EqualTo(1));
    }

    [Test]
    public async Task Player_is_signed_in_at_each_start_until_they_sign_out()
    {
        Platform.Initialize();
        Assert.That(Platform.Authenticated, Is.False);
        await Platform.Authenticate();
        Restart();
        Platform.Initialize();
        Assert.That(Platform.Authenticated);
        Platform.UnAuthenticate();
        Assert.That(Platform.Authenticated, Is.False);
        Restart();
        Platform.Initialize();
        Assert.That(Platform.Authenticated, Is.False);
    }
}
