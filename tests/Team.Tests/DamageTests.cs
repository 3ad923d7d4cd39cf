using System.Net;
using System.Text;
using VelModule.Security;
using VelModule.TeamRef;
using VelModule.TeamRef.Servers;

namespace Coppermere.Team.Tests;

/// <summary>Tests the server with damaged and oversized data.</summary>
public sealed class DamageTests
{
    private const int MessageCount = 10_000; // damaged messages for each random seed

    [TestCase(1)]
    [TestCase(2)]
    [TestCase(3)]
    public async Task Server_survives_damaged_messages(int seed)
    {
        using var simulation = new Simulation();
        CallAllFunctions(simulation);
        var random = new Random(seed);
        var requests = simulation.Requests.Where(request => request.Length > 0).ToArray();
        Assert.That(requests.Select(request => ServerRequest.Read(request)!.Api).Distinct().Count(), Is.EqualTo(25), "every function is called");
        var refused = 0;
        for (var i = 0; i < MessageCount; i++)
        {
            var response = await simulation.Send(Damage(requests[random.Next(requests.Length)], random));
            if (response.StatusCode == HttpStatusCode.BadRequest) refused++;
            else Assert.DoesNotThrow(() => _ = Envelope.Open(response.Content.ReadAsStringAsync().Result).Error);
        }
        Assert.That(refused, Is.InRange(MessageCount / 20, MessageCount / 2), "requests with a damaged envelope");

        var zoe = simulation.Add("Zoe");
        Assert.That(zoe.Run(teams => teams.CreateTeam("Bakers", "", 0, 0, false, 9, zoe.Id, 1)).Error, Is.EqualTo(DBErrorCode.None));
        Assert.That(zoe.Run(teams => teams.SearchTeam("Bakers")), Is.Not.Empty);
        Assert.That(zoe.Run(teams => teams.GetTeamList(0, 100)), Is.Not.Empty);
    }

    [Test]
    public void Names_and_ids_have_a_maximum_length()
    {
        using var simulation = new Simulation();
        var (ada, longText) = (simulation.Add("Ada"), new string('a', 5_000_000));
        Assert.Multiple(() =>
        {
            Assert.That(ada.Run(teams => teams.CreateDummyUser("ben", longText)).Error, Is.EqualTo(DBErrorCode.InappropriateParameter));
            Assert.That(ada.Run(teams => teams.CreateDummyUser(longText, "Ben")).Error, Is.EqualTo(DBErrorCode.InappropriateParameter));
            Assert.That(ada.Run(teams => teams.ChangeName(ada.Id, longText)).Error, Is.EqualTo(DBErrorCode.InappropriateParameter));
            var longBlank = longText.Replace('a', ' ') + "x";
            Assert.That(ada.Run(teams => teams.CreateTeam(longBlank, "", 0, 0, false, 9, ada.Id, 1)).Error, Is.EqualTo(DBErrorCode.InappropriateParameter));
            Assert.That(ada.Run(teams => teams.CreateDummyUser("ben", longText[..User.MaxNameLength])).Error, Is.EqualTo(DBErrorCode.None));
        });
    }

    /// <summary>Calls every function of the server at least once.</summary>
    private static void CallAllFunctions(Simulation simulation)
    {
        var (ada, ben, cem) = (simulation.Add("Ada"), simulation.Add("Ben"), simulation.Add("Cem"));
        var team = ada.Run(teams => teams.CreateTeam("Bakers", "Bread", 0, 0, true, 9, ada.Id, 1)).Data.UId;
        simulation.Advance(2);
        foreach (var player in new[] { cem, ben })
        {
            ben.Run(teams => teams.SearchTeam("Bakers"));
            player.Run(teams => teams.JoinTeam(team, player.Id, 1));
            simulation.Advance(2);
            var request = ada.Chats.Single(message => message.Type == ChatType.JoinRequest).UId;
            ada.Run(teams => player == ben ? teams.AcceptJoinRequest(team, request) : teams.DeclineJoinRequest(team, request));
            simulation.Advance(2);
        }
        var messageId = ada.Run(teams => teams.SendChatMessage(team, "Ada", ada.Id, "Hello")).Data.UId;
        ben.Run(teams => teams.Report(ben.Id, team, messageId));
        var heartRequestId = ada.Run(teams => teams.RequestHeart(team, "Ada", ada.Id)).Data.UId;
        ben.Run(teams => teams.SendHeart(team, heartRequestId, ben.Id));
        ben.Run(teams => teams.GetUsers([ada.Id, cem.Id]));
        ben.Run(teams => teams.GetTeamList(0, 1));
        ada.Run(teams => teams.EditTeam(team, ada.Id, new Dictionary<string, object> { ["desc"] = "Cake", ["min_level"] = 2 }));
        ben.Win(1);
        ben.Run(_ => StarRushManager.Instance.RequestGetCurrentStarRush(ben.Id, withUsers: true, clearRushTable: false));
        ben.Run(_ => TeamRushManager.Instance.RequestGetTeamRushState(ben.Id));
        ben.Run(_ => TeamChestManager.Instance.RequestGetTeamChestState(ben.Id));
        ben.Run(_ => StarRushManager.Instance.RequestGetReward(ben.Id));
        ben.Run(_ => TeamRushManager.Instance.RequestGetReward(ben.Id));
        ben.Run(_ => TeamChestManager.Instance.RequestGetReward(ben.Id));
        ben.Run(teams => teams.PromoteMember(team, ben.Id, ada.Id)); // the server refuses this, so the team doesn't change
        ben.Run(teams => teams.KickMember(team, ben.Id, ada.Id));
        cem.Run(teams => teams.LeaveTeam(team, cem.Id));
    }

    /// <summary>Damages the encrypted text, the envelope or the message inside.</summary>
    private static string Damage(string text, Random random)
    {
        var request = ServerRequest.Read(text)!;
        return random.Next(8) switch
        {
            0 => Encoding.Latin1.GetString(Damage(Encoding.Latin1.GetBytes(text), random)),
            1 or 2 => Crypto.EncryptWithAES(Damage(Convert.FromBase64String(Crypto.DecryptWithAES(text)), random)),
            _ => Envelope.Seal(request.UserId, "", request.Api, Damage(request.Data, random)),
        };
    }

    private static byte[] Damage(byte[] bytes, Random random)
    {
        if (random.Next(10) == 0) return bytes[..random.Next(1, bytes.Length)];
        byte[] damaged = [.. bytes];
        for (var count = random.Next(1, 4); count > 0 && damaged.Length > 0; count--)
        {
            damaged[random.Next(damaged.Length)] = random.Next(4) switch { 0 => 0, 1 => 0xFF, 2 => 0x7F, _ => (byte)random.Next(256) };
        }
        return damaged;
    }
}
