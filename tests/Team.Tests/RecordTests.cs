using System.Text.Json.Nodes;
using Google.FlatBuffers;
using VelModule.TeamRef;

namespace Coppermere.Team.Tests;

public sealed class RecordTests
{
    [Test]
    public void Teams_are_ranked_by_stars_and_time()
    {
        var table = new TeamRushTableInfo([]).Update(Read("teams",
            """{ "a": { "star_count": 30, "utime": 5000 }, "b": { "star_count": 30, "utime": 4000 }, "c": { "star_count": 50, "utime": 9000 } }"""));
        Assert.That((table.GetRankIndex("c"), table.GetRankIndex("b"), table.GetRankIndex("a"), table.GetRankIndex("d")), Is.EqualTo((0, 1, 2, -1)));
    }

    [Test]
    public void Update_changes_only_the_given_fields_of_a_player()
    {
        var user = new User().Update(Read("u1",
            """{ "name": "Ada", "uid": "u1", "team_id": "t1", "rewards": { "r1": { "type": 1, "count": 2 }, "r2": { "count": 5 } } }"""));
        Assert.That((user.Name, user.TeamId, user.Rewards.Count, user.Rewards["r1"].RewardCount), Is.EqualTo(("Ada", "t1", 1, 2)));
        Assert.That(user.Update(Read("team_id", "\"t2\"")), Is.EqualTo(user with { TeamId = "t2" }));
        Assert.That(user.Update(new("rewards", null)).Rewards, Is.Empty);
    }

    [TestCase(null, 0, "")]
    [TestCase("4294967297", 1, null)]
    [TestCase("-3", -3, null)]
    public void Database_values_are_converted(string? json, int number, string? text)
    {
        var snapshot = new DataSnapshot("", json is null ? null : JsonNode.Parse(json));
        Assert.That((snapshot.ToInt32(), snapshot.ToStr()), Is.EqualTo((number, text)));
    }

    // Values in each row: end time of the round in the second message, its players as id:name:stars, and all players in the table after it.
    [TestCase(1000, "u2::7 u3:Cleo:1", "u1:Ada:5 u2:Ben:7 u3:Cleo:1")]
    [TestCase(2000, "u3:Cleo:1", "u3:Cleo:1")]
    public void Table_keeps_its_rows_until_the_next_round(int end, string update, string rows)
    {
        var table = new VelModule.TeamRef.StarRushTable().Update(Write(1000, "u1:Ada:5 u2:Ben:2")).Update(Write(end, update));
        Assert.That(string.Join(" ", table.Users.Select(user => $"{user.UserId}:{user.UserName}:{user.StarCount}")), Is.EqualTo(rows));
    }

    private static DataSnapshot Read(string key, string json) => new(key, JsonNode.Parse(json));

    private static VelModule.TeamRef.StarRushProtocol.StarRushTable Write(long end, string rows) =>
        VelModule.TeamRef.StarRushProtocol.StarRushTable.GetRootAsStarRushTable(new ByteBuffer(Message.Build(builder =>
        {
            var users = rows.Split(' ').Select(row => row.Split(':')).Select(row => VelModule.TeamRef.StarRushProtocol.StarRushUser.CreateStarRushUser(
                builder, userName: builder.CreateString(row[1]), userId: builder.CreateString(row[0]), starCount: int.Parse(row[2])));
            return VelModule.TeamRef.StarRushProtocol.StarRushTable.CreateStarRushTable(
                builder, endTime: end, users: VelModule.TeamRef.StarRushProtocol.StarRushTable.CreateUsersVector(builder, [.. users]));
        })));
}
