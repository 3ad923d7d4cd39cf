using Coppermere.Player;
using VovUzorudid.Helios;
using VovUzorudid.Social;

namespace Coppermere.Account.Tests;

public sealed class RankingTests : AccountFixture
{
    [Test]
    public void Ranking_contains_the_players_who_share_the_folder()
    {
        StartOn(new());
        UserManager.UserName = "fox";
        Play(stars: 500);
        StartOn(new());
        Assert.That(Play(stars: 100), Has.Length.EqualTo(13).And.Some.Matches<Rank>(rank => rank is { Name: "fox", Score: 500, IsMe: false }));

        File.WriteAllText(Path.Combine(Folder, "ranks", "damaged.json"), "{}");
        Assert.That(Play(stars: 100), Has.Length.EqualTo(13));
        File.WriteAllText(Path.Combine(Folder, "ranks", "forged.json"), $$"""
            { "Name": "<size=900>owl", "Portrait": "portrait_99", "Scores": { "{{SocialPlatformConfig.StarCollector}}": 9000000000000000000 } }
            """);
        var (name, portrait, _, score, _) = Play(stars: 100)![0];
        Assert.That((name, portrait, score), Is.EqualTo(("size900owl", "portrait_1", 99_999)), "the name is cleaned, and the picture exists");
        Directory.Delete(Folder, recursive: true);
        Assert.That(Play(stars: 100), Is.Null);
    }

    [TestCase(true, 1)]
    [TestCase(false, 0)]
    [TestCase(null, 0)]
    public void Players_are_only_visible_to_others_if_they_agree(bool? answer, int seen)
    {
        var asked = 0;
        StartOn(new());
        Play(stars: 100); // as in a version that didn't ask for consent yet
        for (var time = 0; time < 2; time++) Play(stars: 100, () => Task.FromResult(asked++ == 0 ? answer : null));
        Assert.That((asked, Directory.GetFiles(Path.Combine(Folder, "ranks")).Length), Is.EqualTo((answer is null ? 2 : 1, seen)));
    }

    [TestCase(ResolveDuplicateLoginResult.SelectServer)]
    [TestCase(ResolveDuplicateLoginResult.SelectClient)]
    public void Player_appears_once_after_playing_as_a_guest_on_another_computer(ResolveDuplicateLoginResult choice)
    {
        Resolver = new Chooser(choice);
        var (first, second) = (new Preferences(), new Preferences());
        StartOn(first);
        SignInAs("fox");
        Play(stars: 500);
        StartOn(second);
        Play(stars: 100);
        SignInAs("fox");
        foreach (var computer in (Preferences[])[second, first])
        {
            StartOn(computer);
            Play(stars: 500);
        }
        Assert.That(Directory.GetFiles(Path.Combine(Folder, "ranks")), Has.Length.EqualTo(1));
    }

    [Test]
    public void Scores_after_signing_out_do_not_count_for_the_player()
    {
        StartOn(new());
        SignInAs("fox");
        Play(stars: 500);
        HeliosHelper.SocialLogout().Forget();
        Assert.That(HeliosHelper.IsSocialLoggedIn, Is.False);
        Play(stars: 900);
        StartOn(new());
        Assert.That(Play(stars: 100)!.Select(rank => rank.Score), Does.Contain(500).And.Not.Contain(900));
    }

    private Rank[]? Play(int stars, Func<Task<bool?>>? askForConsent = null)
    {
        var service = new LocalSocialHelper(new(Folder, isShared: true)) { AskForConsent = askForConsent };
        Await(service.ReportScore(SocialPlatformConfig.StarCollector, stars));
        return Await(service.LoadRanking(SocialPlatformConfig.StarCollector))?.ToArray();
    }

    /// <param name="choice">The player's first choice. After that, the account that the sign-in leads to is taken.</param>
    private sealed class Chooser(ResolveDuplicateLoginResult choice) : IDuplicateLoginResolver
    {
        private ResolveDuplicateLoginResult _next = choice;

        public int ExecuteOrder => 0;

        public bool IsReadyToResolve => true;

        public Task<ResolveDuplicateLoginResult> Execute(string clientUserId, string clientSessionKey, string serverUserId, string serverSessionKey) =>
            Task.FromResult(_next);

        public Task<bool> ProcessAfterResolve(ResolveDuplicateLoginResult result)
        {
            _next = ResolveDuplicateLoginResult.SelectServer;
            return Task.FromResult(true);
        }
    }
}
