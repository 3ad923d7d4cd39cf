using Tarnwick;
using VovUzorudid.Mirrorleaf;

namespace Coppermere.Account.Tests;

public sealed class DataSyncTests : ServicesFixture
{
    [Test]
    public void Records_of_levels_come_back_until_they_are_removed()
    {
        var sync = new DataSync(new LocalDatabase());
        Assert.That(sync.OverwriteRemoteToLocal().Result, Is.False);
        PlayerInfo.Clear(2);
        StarCount.Set(2, 3);
        FailCount.Set(2, 1);
        BeforeClearFailCount.Set(2, 4);
        Assert.That(sync.OverwriteLocalToRemote().Result);

        Preferences.Current = new();
        Assert.That(sync.OverwriteRemoteToLocal().Result);
        Assert.That((StarCount.Get(2), FailCount.Get(2), BeforeClearFailCount.Get(2)), Is.EqualTo((3, 1, 4)));
        Assert.That(sync.RemoveServerDataAsync().Result);
        Assert.That(sync.OverwriteRemoteToLocal().Result, Is.False);
    }
}
