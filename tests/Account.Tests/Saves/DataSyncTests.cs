using Tarnwick;
using VovUzorudid.Mirrorleaf;

namespace Coppermere.Account.Tests;

public sealed class DataSyncTests : AccountFixture
{
    [Test]
    public void Uploaded_level_records_can_be_loaded_until_they_are_removed()
    {
        var database = new LocalDatabase();
        var sync = new DataSync(database);
        Assert.That(sync.OverwriteRemoteToLocal().Result, Is.False);
        PlayerInfo.Clear(2);
        StarCount.Set(2, 3);
        FailCount.Set(2, 1);
        BeforeClearFailCount.Set(2, 4);
        Assert.That(sync.OverwriteLocalToRemote().Result);
        Assert.That(database.Read(RemoteDataHelper.GetUserDataKey("userdata/globaldata")).Result!["HighestClearedLevelIndex"]!.GetValue<int>(),
            Is.EqualTo(-1), "only default values are sent");

        Preferences.Current = new();
        Assert.That(sync.OverwriteRemoteToLocal().Result);
        Assert.That((StarCount.Get(2), FailCount.Get(2), BeforeClearFailCount.Get(2)), Is.EqualTo((3, 1, 4)));
        Assert.That(sync.RemoveServerDataAsync().Result);
        Assert.That(sync.OverwriteRemoteToLocal().Result, Is.False);
    }

    [TestCase(null, "2 0 3")]
    [TestCase("fox", "0 0 0")] // single levels are uploaded only for guests; signed-in players upload a whole saved game
    public void Only_changed_levels_are_uploaded(string? player, string stars)
    {
        StartOn(new());
        if (player is not null) SignInAs(player);
        var sync = new DataSync(new LocalDatabase());
        StarCount.Set(1, 1);
        Assert.That(sync.SaveDirtyLevels().Result);
        StarCount.Set(1, 2);
        StarCount.Set(3, 3);
        Assert.That(sync.SaveDirtyLevels().Result);

        Preferences.Current.DeleteKey("USER_LEVEL_DATA_CONTEXT_KEY_1");
        Preferences.Current.DeleteKey("USER_LEVEL_DATA_CONTEXT_KEY_3");
        LevelInfoWrapper.ClearPool();
        Assert.That(sync.OverwriteRemoteToLocal().Result, Is.EqualTo(player is null));
        Assert.That(string.Join(' ', Enumerable.Range(1, 3).Select(StarCount.Get)), Is.EqualTo(stars));
    }
}
