using Google.FlatBuffers;
using VelModule.Network;
using VelModule.Security;
using VelModule.TeamRef;
using VelModule.TeamRef.Maintain;

namespace Coppermere.Team.Tests;

public sealed class MigrationTests : ServicesFixture
{
    // Old and current id, the server's answer, the id afterwards, the result and the number of requests.
    [TestCase("", "a_veluid", null, "a_veluid", false, 0)]
    [TestCase("b_veluid", "a_veluid", null, "b_veluid", true, 0)]
    [TestCase("123", "", "yes c_veluid", "c_veluid", true, 1)]
    [TestCase("", "123", "yes c_veluid", "c_veluid", true, 1)]
    [TestCase("123", "", "no c_veluid", "c_veluid", false, 1)]
    [TestCase("123", "", "no ", "123", false, 1)]
    [TestCase("123", "", "yes ", "123", true, 1)]
    [TestCase("123", "", null, "123", false, 1, Description = "nobody answers")]
    public void Migration_never_loses_the_player_id(string oldId, string id, string? answer, string idThen, bool isMigrated, int questions)
    {
        Configure("""{ "teamKey": "0123456789abcdef", "hosts": { "teams.invalid": "migration" } }""");
        var asked = new List<string?>();
        LocalServers.Add("migration", async (request, stop) =>
        {
            var message = Crypto.DecryptBinaryWithAES(await request.Content!.ReadAsByteArrayAsync(stop));
            var question = MigrationUserIdReq.GetRootAsMigrationUserIdReq(new ByteBuffer(message));
            asked.Add(question.CurrentUserId);
            if (answer?.Split(' ') is not [var isSuccess, var confirmed]) throw new HttpRequestException("Nobody answers.");
            return new()
            {
                Content = new ByteArrayContent(Crypto.EncryptBinaryWithAES(Message.Build(builder =>
                    MigrationUserIdResp.CreateMigrationUserIdResp(builder, isSuccess == "yes",
                        confirmed.Length == 0 ? default : builder.CreateString(confirmed))))),
            };
        });
        Preferences.Current.SetString("Old_UserID", oldId);
        Preferences.Current.SetString("Vel_TeamRef_UserId", id);

        Assert.That(Await(new MigrationHelper("https://teams.invalid/").MigrateUserId()), Is.EqualTo(isMigrated));
        Assert.That((Preferences.Current.GetString("Vel_TeamRef_UserId"), Preferences.Current.GetString("Old_UserID")), Is.EqualTo((idThen, "")));
        Assert.That(asked, Is.EqualTo(Enumerable.Repeat("123", questions)));
    }
}
