using VelModule.TeamRef.CommonProtocol;
using VelModule.TeamRef.EntryProtocol;
using VelModule.TeamRef.StarRushProtocol;
using VelModule.TeamRef.TeamChestProtocol;
using VelModule.TeamRef.TeamRushProtocol;

namespace VelModule.TeamRef.Servers;

/// <summary>Functions of the three team events. The state of the events is added to every response.</summary>
internal static class EventFunctions
{
    private static readonly TeamEvent[] All = [StarRush.Instance, TeamChests.Instance, TeamRush.Instance];

    /// <summary>Counts the stars of a won level. Only an improvement over the player's best result counts, so calls can be repeated.</summary>
    public static byte[]? ClearStage(TeamCall call)
    {
        var request = ClearStageReq.GetRootAsClearStageReq(call.Data);
        var me = call.Me(request.UserId);
        TeamCall.Require(request.PlayLevel > 0 && request.EarnStarCount is >= 0 and <= LevelResult.MaxStars, ErrorCode.InappropriateParameter);
        SendLatePrizes(call);
        if (me.TeamId.Length > 0) call.Write(request.UserLevel, "team_list", me.TeamId, "members", me.UId, "level");
        var stars = request.EarnStarCount - call.Read("cleared_levels", me.UId, $"{request.PlayLevel}").ToInt32();
        if (stars <= 0) return null;
        call.Write(request.EarnStarCount, "cleared_levels", me.UId, $"{request.PlayLevel}");
        foreach (var teamEvent in All) teamEvent.AddStars(call, me, stars, request.UserLevel);
        return null;
    }

    public static byte[]? GetCurrentRush(TeamCall call)
    {
        var request = GetCurrentStarRushReq.GetRootAsGetCurrentStarRushReq(call.Data);
        call.Me(request.UserId);
        call.IncludesOtherPlayers = request.WithUsers;
        SendLatePrizes(call);
        return null;
    }

    public static byte[]? GetTeamChestState(TeamCall call)
    {
        TeamChests.Instance.CreateIfMissing(call, call.Me(GetTeamChestStateReq.GetRootAsGetTeamChestStateReq(call.Data).UserId));
        SendLatePrizes(call);
        return null;
    }

    public static byte[]? GetTeamRushState(TeamCall call)
    {
        call.Me(GetTeamRushStateReq.GetRootAsGetTeamRushStateReq(call.Data).UserId);
        SendLatePrizes(call);
        return null;
    }

    /// <summary>Returns the function that collects the prize of an event. All three events use the same request format.</summary>
    public static Func<TeamCall, byte[]?> GetReward(TeamEvent teamEvent) => call =>
    {
        call.Me(StarRushProtocol.GetRewardReq.GetRootAsGetRewardReq(call.Data).UserId);
        return TeamServer.PrizeMessage(teamEvent.GetReward(call));
    };

    private static void SendLatePrizes(TeamCall call)
    {
        foreach (var teamEvent in All) teamEvent.SendLatePrize(call);
    }
}
