using Google.FlatBuffers;
using VelModule.Network;
using VelModule.Security;
using VelModule.TeamRef;
using VelModule.TeamRef.Maintain;

namespace Coppermere.Team.Tests;

public sealed class MigrationTests : ServicesFixture
{
    // Values in each row: old and current id, response of the server, new id, result, and number of requests.
    [TestCase("", "a_veluid", null, "a_veluid", false, 0)]
    [TestCase("b_veluid", "a_veluid", null, "b_veluid", true, 0)]
    [TestCase("123", "", "yes c_veluid", "c_veluid", true, 1)]
    [TestCase("", "123", "yes c_veluid", "c_veluid", true, 1)]
    [TestCase("123", "", "no c_veluid", "c_veluid", false, 1)]
    [TestCase("123", "", "no ", "123", false, 1)]
    [TestCase("123", "", "yes ", "123", true, 1)]
    [TestCase("123", "", null, "123", false, 1, Description = "no response")]
    public void Migration_never_loses_the_player_id(string oldId, string id, string? response, string newId, bool isMigrated, int requestCount)
    {
        Configure("""{ "teamKey": "0123456789abcdef", "hosts": { "teams.invalid": "migration" } }""");
        var requestedIds = new List<string?>();
        LocalServers.Add("migration", async (request, stop) =>
        {
            var bytes = Crypto.DecryptBinaryWithAES(await request.Content!.ReadAsByteArrayAsync(stop));
            var message = MigrationUserIdReq.GetRootAsMigrationUserIdReq(new ByteBuffer(bytes));
            requestedIds.Add(message.CurrentUserId);
            if (response?.Split(' ') is not [var isSuccess, var confirmedId]) throw new HttpRequestException("No response.");
            return new()
            {
                Content = new ByteArrayContent(Crypto.EncryptBinaryWithAES(Message.Build(builder =>
                    MigrationUserIdResp.CreateMigrationUserIdResp(builder, isSuccess == "yes",
                        confirmedId.Length == 0 ? default : builder.CreateString(confirmedId))))),
            };
        });
        Preferences.Current.SetString("Old_UserID", oldId);
        Preferences.Current.SetString("Vel_TeamRef_UserId", id);

        Assert.That(Await(new MigrationHelper("https://teams.invalid/").MigrateUserId()), Is.EqualTo(isMigrated));
        Assert.That((Preferences.Current.GetString("Vel_TeamRef_UserId"), Preferences.Current.GetString("Old_UserID")), Is.EqualTo((newId, "")));
        Assert.That(requestedIds, Is.EqualTo(Enumerable.Repeat("123", requestCount)));
    }
}
