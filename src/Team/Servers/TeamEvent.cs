using System.Text.Json.Nodes;
using VelModule.TeamRef.EntryProtocol;
using RewardType = VelModule.TeamRef.TeamProtocol.RewardType;

namespace VelModule.TeamRef.Servers;

/// <summary>
/// Base class of events in which players collect stars, for themselves or for their teams. Each participant can win one prize per round.
/// A prize that the player hasn't collected before the next round is added to the player's record as coins.
/// </summary>
/// <param name="name">Key of the participants in the database.</param>
/// <param name="prizes">Coins by prize index.</param>
internal abstract class TeamEvent(string name, EventPeriod period, IReadOnlyList<int> prizes)
{
    protected const int NoPrize = -1;

    protected EventPeriod Period => period;

    /// <summary>Prizes are available only after the end of the round.</summary>
    protected virtual bool HasToEnd => true;

    /// <summary>Counts new stars of the player.</summary>
    public abstract void AddStars(TeamCall call, User me, int stars, int level);

    /// <summary>Collects the player's prize. A repeated call returns the same prize again, because the first response may have been lost.</summary>
    public int GetReward(TeamCall call)
    {
        var participation = GetParticipation(call, call.UserId) ?? throw new RefusedException(ErrorCode.NotParticipatedEvent);
        TeamCall.Require(participation.Number == period.NumberAt(call.Time), ErrorCode.EventTimeExpired);
        if (participation.Prize != NoPrize) return GetPrizeAgain(participation.Prize);
        TeamCall.Require(!HasToEnd || call.Now >= period.EndOf(participation.Number), ErrorCode.EventStillRunning);
        var prize = FindPrize(call, participation);
        TeamCall.Require(prize != NoPrize, ErrorCode.NotEnoughGoal);
        Write(call, participation with { Prize = prize });
        MarkRewarded(call, participation);
        return prize;
    }

    /// <summary>Adds the prize of an earlier round to the player's record, if it wasn't collected.</summary>
    public void SendLatePrize(TeamCall call)
    {
        if (GetParticipation(call, call.UserId) is not { Prize: NoPrize } participation || participation.Number == period.NumberAt(call.Time)) return;
        if (FindPrize(call, participation) is var prize and not NoPrize)
            ChatFunctions.Give(call, call.UserId, $"{name}-{participation.Number}", RewardType.Coin, prizes[prize], "");
        RemoveParticipation(call, call.UserId);
    }

    /// <summary>Returns the round and the group for which the player is registered. Null if there is none.</summary>
    protected Participation? GetParticipation(TeamCall call, string userId) => call.Read("event_parts", name, userId) is { Exists: true } node
        ? new(node.Child("number").ToInt32(), node.Child("place").ToStr() ?? "", node.Child("prize").ToInt32())
        : null;

    /// <summary>Registers the player for a round. Does nothing if the player has already won a prize in this round with an earlier team.</summary>
    protected void Register(TeamCall call, int number, string groupId)
    {
        if (GetParticipation(call, call.UserId) is not { } participation || participation.Number != number
            || (participation.GroupId != groupId && participation.Prize == NoPrize && FindPrize(call, participation) == NoPrize))
            Write(call, new(number, groupId, NoPrize));
    }

    protected void RemoveParticipation(TeamCall call, string userId) => call.Write(null, "event_parts", name, userId);

    /// <summary>Returns the index of the prize that the player has won, or <see cref="NoPrize"/>.</summary>
    protected abstract int FindPrize(TeamCall call, Participation participation);

    /// <summary>Marks the prize as collected in the data of the player's group, which other players can see. By default, does nothing.</summary>
    protected virtual void MarkRewarded(TeamCall call, Participation participation)
    {
    }

    /// <summary>Called when the player has already collected the prize. By default, it is sent together with an error code.</summary>
    protected virtual int GetPrizeAgain(int prize) => throw new RefusedException(ErrorCode.AlreadyReceiveReward, TeamServer.PrizeMessage(prize));

    private void Write(TeamCall call, Participation participation) =>
        call.Write(
            new JsonObject { ["number"] = participation.Number, ["place"] = participation.GroupId, ["prize"] = participation.Prize },
            "event_parts", name, call.UserId);

    /// <param name="Number">Number of the round.</param>
    /// <param name="GroupId">Id of the ranking table or team in which the player collects stars.</param>
    /// <param name="Prize">Index of the collected prize, or <see cref="NoPrize"/>.</param>
    protected sealed record Participation(int Number, string GroupId, int Prize);
}
