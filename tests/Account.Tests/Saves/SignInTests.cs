using VovUzorudid.Helios;
using VovUzorudid.Mirrorleaf;

namespace Coppermere.Account.Tests;

/// <summary>With both servers, as players have it.</summary>
public sealed class SignInTests : AccountFixture, IDataConflictResolver
{
    private ResolveDataConflictResult? _choice; // the player must not be asked while there is none

    public bool IsReadyToResolve => true;

    public Task<ResolveDataConflictResult> Execute(KeptGame client, KeptGame server) => Task.FromResult(_choice!.Value);

    [TestCase(null, 0, 60, Description = "a new computer")]
    [TestCase(ResolveDataConflictResult.SelectServer, 5, 60)]
    [TestCase(ResolveDataConflictResult.SelectClient, 5, 5)]
    public void The_game_follows_the_player_to_all_his_computers(ResolveDataConflictResult? choice, int levelHere, int level)
    {
        var (first, second) = (new Preferences(), new Preferences());
        Open(first);
        Win(60);
        SignIn();

        _choice = choice;
        Open(second);
        if (levelHere > 0) Win(levelHere);
        SignIn();
        Assert.That((PlayerInfo.HighestClearedLevelIndex, StarCount.CalculateTotal()), Is.EqualTo((level, 3)));

        _choice = null;
        foreach (var computer in new[] { first, second, first })
        {
            Open(computer);
            Assert.That(PlayerInfo.HighestClearedLevelIndex, Is.EqualTo(level++));
            Win(level);
        }
    }

    private void Open(Preferences computer)
    {
        var login = StartOn(computer, open: () =>
        {
            MirrorleafHelper.Init();
            MirrorleafHelper.SetDataConflictResolver(this);
        });
        Await(MirrorleafHelper.SyncWithLoginResult(login));
    }

    private void SignIn()
    {
        Assert.That(Await(MirrorleafHelper.SyncWithLoginResult(SignInAs("fox"))), Is.EqualTo(SyncResult.Success));
        UntilSaved();
    }

    private void Win(int level)
    {
        LevelJournal.Current.Rate(LevelJournal.Current.Win(level), stars: 3);
        if (MirrorleafHelper.IsAllowedDataSync) UntilSaved();
    }

    private void UntilSaved() => Assert.That(SpinWait.SpinUntil(() =>
    {
        Loop.Step();
        return Preferences.Current.GetString("MIRRORLEAF_UNSENT").Length == 0;
    }, millisecondsTimeout: 10_000));
}
