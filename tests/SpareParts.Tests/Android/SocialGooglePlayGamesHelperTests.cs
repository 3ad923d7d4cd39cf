using Tarnwick;
using VovUzorudid.Social;

namespace Coppermere.SpareParts.Tests;

public sealed class SocialGooglePlayGamesHelperTests : ServicesFixture, IPlayGames
{
    private readonly HashSet<string> _reached = [];
    private (int Status, PlayerStats? Stats) _answer;
    private bool _isLogged;

    public bool IsSignedIn { get; private set; }

    [TestCase(-1, true, false, "5.5|0.25|3|2|40|0.75|0.5")]
    [TestCase(1, true, false, null)]
    [TestCase(0, false, false, null)]
    [TestCase(0, true, true, null, Description = "automatic sign-in at the start")]
    public void Manual_sign_in_logs_player_statistics(int status, bool isKnown, bool isAutomatic, string? logged)
    {
        var counted = new RecordedEvents();
        counted.Listen();
        _answer = (status, isKnown ? new(5.5f, 0.25f, 3, 2, 40, 0.75f, 0.5f) : null);
        SocialPlatformInstance.AutoSocialAuth = isAutomatic;
        Install();
        Assert.That(Await(SocialPlatformInstance.Instance.Authenticate()));
        Assert.That(counted.Of("PLAYER_STAT").SingleOrDefault()?["v2"], Is.EqualTo(logged));
    }

    [Test]
    public void Achievements_use_Googles_keys()
    {
        Install();
        Await(SocialPlatformInstance.Instance.Authenticate());
        Await(SocialInfoReporter.ReportProgress(100, "stars"));
        Assert.That(_reached, Is.EqualTo(["Cgk1"]));
        Assert.That(Await(SocialPlatformInstance.Instance.SocialThirdPartyHelper.LoadAchievements()), Is.EqualTo(["stars"]));
    }

    [Test]
    public void Library_log_follows_the_log_setting_of_the_game()
    {
        Install();
        Profile.SetUserLv(int.MaxValue);
        Assert.That(_isLogged, Is.EqualTo(Profile.IsLogLocal).And.True);
        Profile.SetUserLv(1);
        Assert.That(_isLogged, Is.False);
    }

    public void Activate(bool enableSavedGames) => _reached.Clear();

    public void SetDebugLogEnabled(bool isEnable) => _isLogged = isEnable;

    public Task<(int Status, PlayerStats? Stats)> LoadPlayerStats() => Task.FromResult(_answer);

    public Task<bool> SignIn() => Task.FromResult(IsSignedIn = true);

    public void UnAuthenticate() => IsSignedIn = false;

    public Task<bool> ReportScore(string leaderboard, long score) => Task.FromResult(true);

    public Task<bool> ReportProgress(string achievement, float percent) => Task.FromResult(_reached.Add(achievement));

    public Task<IReadOnlyList<Rank>?> LoadRanking(string leaderboard) => Task.FromResult<IReadOnlyList<Rank>?>([]);

    public Task<IReadOnlySet<string>?> LoadAchievements() => Task.FromResult<IReadOnlySet<string>?>(_reached);

    private void Install() => SocialPlatformInstance.Instance.SocialThirdPartyHelper =
        new SocialGooglePlayGamesHelper(this) { Keys = new Dictionary<string, string> { ["stars"] = "Cgk1" } };
}
