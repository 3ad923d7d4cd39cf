using System.Text.Json.Nodes;
using VelModule.TeamRef.EntryProtocol;
using RewardType = VelModule.TeamRef.TeamProtocol.RewardType;

namespace VelModule.TeamRef.Servers;

/// <summary>
/// An event in which players win stars, for themselves or for their teams. Who takes part gets one prize for it. If he hasn't
/// fetched it before the next one begins, he finds it in his record, as coins.
/// </summary>
/// <param name="name">The server remembers under this who takes part.</param>
/// <param name="prizes">The coins, by the numbers of the prizes.</param>
internal abstract class TeamEvent(string name, EventPeriod period, IReadOnlyList<int> prizes)
{
    protected const int NoPrize = -1;

    protected EventPeriod Period => period;

    /// <summary>Nobody gets a prize before.</summary>
    protected virtual bool HasToEnd => true;

    /// <summary>The player has won stars that he didn't have.</summary>
    public abstract void AddStars(TeamCall call, User me, int stars, int level);

    /// <summary>Who has his prize already is told again which one it was: the first answer may have been lost.</summary>
    public int GetReward(TeamCall call)
    {
        var part = PartOf(call, call.UserId) ?? throw new RefusedException(ErrorCode.NotParticipatedEvent);
        TeamCall.Require(part.Number == period.NumberAt(call.Time), ErrorCode.EventTimeExpired);
        if (part.Prize != NoPrize) return Repeat(part.Prize);
        TeamCall.Require(!HasToEnd || call.Now >= period.EndOf(part.Number), ErrorCode.EventStillRunning);
        var prize = FindPrize(call, part);
        TeamCall.Require(prize != NoPrize, ErrorCode.NotEnoughGoal);
        Write(call, part with { Prize = prize });
        MarkRewarded(call, part);
        return prize;
    }

    /// <summary>Sends the prize to who comes back after the next one has begun.</summary>
    public void SendLatePrize(TeamCall call)
    {
        if (PartOf(call, call.UserId) is not { Prize: NoPrize } part || part.Number == period.NumberAt(call.Time)) return;
        if (FindPrize(call, part) is var prize and not NoPrize)
            ChatFunctions.Give(call, call.UserId, $"{name}-{part.Number}", RewardType.Coin, prizes[prize], "");
        Forget(call, call.UserId);
    }

    /// <summary>Null for who hasn't won a star yet.</summary>
    protected Part? PartOf(TeamCall call, string userId) => call.Read("event_parts", name, userId) is { Exists: true } part
        ? new(part.Child("number").ToInt32(), part.Child("place").ToStr() ?? "", part.Child("prize").ToInt32())
        : null;

    /// <summary>Who has won a prize with another team keeps that one, and gets no second.</summary>
    protected void TakePart(TeamCall call, int number, string place)
    {
        if (PartOf(call, call.UserId) is not { } part || part.Number != number
            || (part.Place != place && part.Prize == NoPrize && FindPrize(call, part) == NoPrize))
            Write(call, new(number, place, NoPrize));
    }

    protected void Forget(TeamCall call, string userId) => call.Write(null, "event_parts", name, userId);

    protected abstract int FindPrize(TeamCall call, Part part);

    /// <summary>Marks it for whoever can see it.</summary>
    protected virtual void MarkRewarded(TeamCall call, Part part)
    {
    }

    protected virtual int Repeat(int prize) => throw new RefusedException(ErrorCode.AlreadyReceiveReward, TeamServer.PrizeMessage(prize));

    private void Write(TeamCall call, Part part) =>
        call.Write(new JsonObject { ["number"] = part.Number, ["place"] = part.Place, ["prize"] = part.Prize }, "event_parts", name, call.UserId);

    /// <param name="Number">The number of the event.</param>
    /// <param name="Place">The table or team with which he takes part.</param>
    /// <param name="Prize">The one that he has fetched.</param>
    protected sealed record Part(int Number, string Place, int Prize);
}
