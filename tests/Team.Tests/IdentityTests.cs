using Tarnwick;
using VelModule.TeamRef;

namespace Coppermere.Team.Tests;

public sealed class IdentityTests : ServicesFixture
{
    private readonly LocalDatabase _database = new();

    private static UserIdManager Ids => UserIdManager.Instance;

    [Test]
    public async Task Player_id_is_kept_and_unique()
    {
        await StartOn(new());
        var (id, device) = (Ids.UserId!, Preferences.Current);
        Assert.That(id, Does.Match("^[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}_veluid$"));
        Assert.That((bool)(await _database.Read($"occupied_uid/{id}"))!);
        await StartOn(new());
        Assert.That(Ids.UserId, Is.Not.EqualTo(id));
        await StartOn(device);
        Assert.That(Ids.UserId, Is.EqualTo(id));
    }

    [Test]
    public async Task Player_id_is_restored_by_the_Facebook_account()
    {
        await StartOn(new());
        var id = Ids.UserId;
        await Ids.UploadUserIdWithFacebookId("ada");
        await StartOn(new());
        var other = Ids.UserId;
        await Ids.DownloadUserIdWithFacebookId("nobody");
        await Ids.DownloadUserIdWithFacebookId("ada");
        Assert.That(Ids.UserId, Is.EqualTo(other), "the id changes with the next start");
        await StartOn(Preferences.Current);
        Assert.That(Ids.UserId, Is.EqualTo(id));

        Ids.PrevUserId = other;
        Ids.ForceSetPrevUserId();
        Assert.That((Ids.UserId, Ids.PrevUserId), Is.EqualTo((other, default(string))));
    }

    [Test]
    public async Task New_id_requires_the_database()
    {
        await _database.Disconnect();
        Assert.That(() => StartOn(new()), Throws.InstanceOf<IOException>());
        _database.Connect();
        await Ids.LoadUserId();
        Assert.That(Ids.UserId, Is.Not.Null);
    }

    private Task StartOn(Preferences device)
    {
        Preferences.Current = device;
        Restart();
        TeamDatabase.Instance = _database;
        return Ids.LoadUserId();
    }
}
