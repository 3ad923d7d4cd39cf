using System.Text.RegularExpressions;
using Tarnwick;

namespace Coppermere.Account.Tests;

/// <summary>Competitions that are stored in the folder of the servers.</summary>
public sealed class StoredCompetitionTests : ServicesFixture
{
    private readonly Preferences _player = new();
    private string _folder = "";
    private long _timeDiff; // seconds by which the game's time is ahead of the device's clock

    private static RankingManager Tournament => Rankings.Of(RankingEvent.StarTournament);

    [Test]
    public void Player_is_in_the_same_group_after_a_restart()
    {
        _folder = Directory.CreateTempSubdirectory().FullName;
        OpenGame();
        EventDays.AdvanceUntil(() => Tournament.GetState() == RankingManager.State.STARTED);
        _timeDiff = Loop.GetSingleton<DeviceClock>().TimeDiff;
        Assert.That(Await(Tournament.Join()));
        LevelJournal.Current.Win(1, stars: 3);
        Assert.That(SpinWait.SpinUntil(() => CountOthers() == 49 && IsScoreStored(3), 30_000), "the group is full, and the score is stored");
        var others = Tournament.Members.Select(member => member.Name).Order().ToArray();

        OpenGame();
        Assert.That(Await(Tournament.Follow()));
        Assert.That(SpinWait.SpinUntil(() => CountOthers() == 49, 30_000));
        Assert.That((Tournament.Score, Tournament.Members.Select(member => member.Name).Order()), Is.EqualTo((3, others)));

        Assert.That(Await(Tournament.Leave()));
        OpenGame();
        Assert.That($"{Await(OpenDatabase().Read("star_tournament"))}", Does.Contain("crowd1").And.Not.Contain(Profile.VID));
    }

    private bool IsScoreStored(int score) =>
        Regex.IsMatch($"{Await(OpenDatabase().Read("star_tournament"))}", $@"""{Profile.VID}"": \{{[^}}]*""score"": {score}\b");

    private static int CountOthers()
    {
        GameLoop.Current.Step(1);
        return Tournament.Members.Count - 1;
    }

    private void OpenGame()
    {
        Preferences.Current = _player;
        Restart();
        EventDays.Open(RankingEvent.All.Select(ranking => ranking.Name));
        Loop.GetSingleton<DeviceClock>().TimeDiff = _timeDiff;
        var database = OpenDatabase();
        Rankings.Database = database;
        new RankingCrowd(database).Play().Forget();
    }

    private LocalDatabase OpenDatabase() => new(new(new FolderJournal(new(_folder, isShared: false), "database")));
}
