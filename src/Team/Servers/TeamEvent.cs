using System.Text.Json.Nodes;
using VelModule.TeamRef.EntryProtocol;
using RewardType = VelModule.TeamRef.TeamProtocol.RewardType;

namespace VelModule.TeamRef.Servers;

/// <summary>
/// Base class of events in which players collect stars, for themselves or for their teams. Each participant gets one prize. A prize that
/// wasn't collected before the next round is added to the player's record as coins.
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
        var part = GetParticipation(call, call.UserId) ?? throw new RefusedException(ErrorCode.NotParticipatedEvent);
        TeamCall.Require(part.Number == period.NumberAt(call.Time), ErrorCode.EventTimeExpired);
        if (part.Prize != NoPrize) return ReturnAgain(part.Prize);
        TeamCall.Require(!HasToEnd || call.Now >= period.EndOf(part.Number), ErrorCode.EventStillRunning);
        var prize = FindPrize(call, part);
        TeamCall.Require(prize != NoPrize, ErrorCode.NotEnoughGoal);
        Write(call, part with { Prize = prize });
        MarkRewarded(call, part);
        return prize;
    }

    /// <summary>Adds the prize of an earlier round to the player's record, if it wasn't collected.</summary>
    public void SendLatePrize(TeamCall call)
    {
        if (GetParticipation(call, call.UserId) is not { Prize: NoPrize } part || part.Number == period.NumberAt(call.Time)) return;
        if (FindPrize(call, part) is var prize and not NoPrize)
            ChatFunctions.Give(call, call.UserId, $"{name}-{part.Number}", RewardType.Coin, prizes[prize], "");
        RemoveParticipation(call, call.UserId);
    }

    /// <summary>Returns null if the player hasn't collected any stars yet.</summary>
    protected Participation? GetParticipation(TeamCall call, string userId) => call.Read("event_parts", name, userId) is { Exists: true } part
        ? new(part.Child("number").ToInt32(), part.Child("place").ToStr() ?? "", part.Child("prize").ToInt32())
        : null;

    /// <summary>Registers the player for a round. A prize won with an earlier team is kept, and there is no second one.</summary>
    protected void Register(TeamCall call, int number, string place)
    {
        if (GetParticipation(call, call.UserId) is not { } part || part.Number != number
            || (part.Place != place && part.Prize == NoPrize && FindPrize(call, part) == NoPrize))
            Write(call, new(number, place, NoPrize));
    }

    protected void RemoveParticipation(TeamCall call, string userId) => call.Write(null, "event_parts", name, userId);

    protected abstract int FindPrize(TeamCall call, Participation part);

    /// <summary>Marks the prize as collected where other players can see it.</summary>
    protected virtual void MarkRewarded(TeamCall call, Participation part)
    {
    }

    protected virtual int ReturnAgain(int prize) => throw new RefusedException(ErrorCode.AlreadyReceiveReward, TeamServer.PrizeMessage(prize));

    private void Write(TeamCall call, Participation part) =>
        call.Write(new JsonObject { ["number"] = part.Number, ["place"] = part.Place, ["prize"] = part.Prize }, "event_parts", name, call.UserId);

    /// <param name="Number">Number of the round.</param>
    /// <param name="Place">Id of the table or team.</param>
    /// <param name="Prize">Index of the collected prize, or <see cref="NoPrize"/>.</param>
    protected sealed record Participation(int Number, string Place, int Prize);
}
