using System.Net;
using System.Text;
using VelModule.Security;
using VelModule.TeamRef;
using VelModule.TeamRef.Servers;

namespace Coppermere.Team.Tests;

/// <summary>Tests the server with damaged and oversized data.</summary>
public sealed class DamageTests
{
    private const int Messages = 10_000; // per seed

    [TestCase(1)]
    [TestCase(2)]
    [TestCase(3)]
    public async Task Server_survives_damaged_messages(int seed)
    {
        using var village = new Village();
        Live(village);
        var random = new Random(seed);
        var questions = village.Questions.Where(question => question.Length > 0).ToArray();
        Assert.That(questions.Select(question => ServerRequest.Read(question)!.Api).Distinct().Count(), Is.EqualTo(25), "each function is asked for");
        var refused = 0;
        for (var i = 0; i < Messages; i++)
        {
            var answer = await village.Ask(Damage(questions[random.Next(questions.Length)], random));
            if (answer.StatusCode == HttpStatusCode.BadRequest) refused++;
            else Assert.DoesNotThrow(() => _ = Envelope.Open(answer.Content.ReadAsStringAsync().Result).Error);
        }
        Assert.That(refused, Is.InRange(Messages / 20, Messages / 2), "the others get past the envelope");

        var zoe = village.Add("Zoe");
        Assert.That(zoe.Do(teams => teams.CreateTeam("Bakers", "", 0, 0, false, 9, zoe.Id, 1)).Error, Is.EqualTo(DBErrorCode.None));
        Assert.That(zoe.Do(teams => teams.SearchTeam("Bakers")), Is.Not.Empty);
        Assert.That(zoe.Do(teams => teams.GetTeamList(0, 100)), Is.Not.Empty);
    }

    [Test]
    public void Names_and_ids_have_a_maximum_length()
    {
        using var village = new Village();
        var (ada, endless) = (village.Add("Ada"), new string('a', 5_000_000));
        Assert.Multiple(() =>
        {
            Assert.That(ada.Do(teams => teams.CreateDummyUser("ben", endless)).Error, Is.EqualTo(DBErrorCode.InappropriateParameter));
            Assert.That(ada.Do(teams => teams.CreateDummyUser(endless, "Ben")).Error, Is.EqualTo(DBErrorCode.InappropriateParameter));
            Assert.That(ada.Do(teams => teams.ChangeName(ada.Id, endless)).Error, Is.EqualTo(DBErrorCode.InappropriateParameter));
            var spaced = endless.Replace('a', ' ') + "x";
            Assert.That(ada.Do(teams => teams.CreateTeam(spaced, "", 0, 0, false, 9, ada.Id, 1)).Error, Is.EqualTo(DBErrorCode.InappropriateParameter));
            Assert.That(ada.Do(teams => teams.CreateDummyUser("ben", endless[..User.MaxNameLength])).Error, Is.EqualTo(DBErrorCode.None));
        });
    }

    /// <summary>Calls every function of the server at least once.</summary>
    private static void Live(Village village)
    {
        var (ada, ben, cem) = (village.Add("Ada"), village.Add("Ben"), village.Add("Cem"));
        var team = ada.Do(teams => teams.CreateTeam("Bakers", "Bread", 0, 0, true, 9, ada.Id, 1)).Data.UId;
        village.Pass(2);
        foreach (var guest in new[] { cem, ben })
        {
            ben.Do(teams => teams.SearchTeam("Bakers"));
            guest.Do(teams => teams.JoinTeam(team, guest.Id, 1));
            village.Pass(2);
            var request = ada.Chats.Single(message => message.Type == ChatType.JoinRequest).UId;
            ada.Do(teams => guest == ben ? teams.AcceptJoinRequest(team, request) : teams.DeclineJoinRequest(team, request));
            village.Pass(2);
        }
        var said = ada.Do(teams => teams.SendChatMessage(team, "Ada", ada.Id, "Hello")).Data.UId;
        ben.Do(teams => teams.Report(ben.Id, team, said));
        var asked = ada.Do(teams => teams.RequestHeart(team, "Ada", ada.Id)).Data.UId;
        ben.Do(teams => teams.SendHeart(team, asked, ben.Id));
        ben.Do(teams => teams.GetUsers([ada.Id, cem.Id]));
        ben.Do(teams => teams.GetTeamList(0, 1));
        ada.Do(teams => teams.EditTeam(team, ada.Id, new Dictionary<string, object> { ["desc"] = "Cake", ["min_level"] = 2 }));
        ben.Win(1);
        ben.Do(_ => StarRushManager.Instance.RequestGetCurrentStarRush(ben.Id, withUsers: true, clearRushTable: false));
        ben.Do(_ => TeamRushManager.Instance.RequestGetTeamRushState(ben.Id));
        ben.Do(_ => TeamChestManager.Instance.RequestGetTeamChestState(ben.Id));
        ben.Do(_ => StarRushManager.Instance.RequestGetReward(ben.Id));
        ben.Do(_ => TeamRushManager.Instance.RequestGetReward(ben.Id));
        ben.Do(_ => TeamChestManager.Instance.RequestGetReward(ben.Id));
        ben.Do(teams => teams.PromoteMember(team, ben.Id, ada.Id)); // refused, so the team doesn't change
        ben.Do(teams => teams.KickMember(team, ben.Id, ada.Id));
        cem.Do(teams => teams.LeaveTeam(team, cem.Id));
    }

    /// <summary>Damages the encrypted text, the envelope or the message inside.</summary>
    private static string Damage(string text, Random random)
    {
        var question = ServerRequest.Read(text)!;
        return random.Next(8) switch
        {
            0 => Encoding.Latin1.GetString(Damage(Encoding.Latin1.GetBytes(text), random)),
            1 or 2 => Crypto.EncryptWithAES(Damage(Convert.FromBase64String(Crypto.DecryptWithAES(text)), random)),
            _ => Envelope.Seal(question.UserId, "", question.Api, Damage(question.Data, random)),
        };
    }

    private static byte[] Damage(byte[] bytes, Random random)
    {
        if (random.Next(10) == 0) return bytes[..random.Next(1, bytes.Length)];
        byte[] damaged = [.. bytes];
        for (var left = random.Next(1, 4); left > 0 && damaged.Length > 0; left--)
        {
            damaged[random.Next(damaged.Length)] = random.Next(4) switch { 0 => 0, 1 => 0xFF, 2 => 0x7F, _ => (byte)random.Next(256) };
        }
        return damaged;
    }
}
