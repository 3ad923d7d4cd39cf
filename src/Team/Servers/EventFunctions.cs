using VelModule.TeamRef.CommonProtocol;
using VelModule.TeamRef.EntryProtocol;
using VelModule.TeamRef.StarRushProtocol;
using VelModule.TeamRef.TeamChestProtocol;
using VelModule.TeamRef.TeamRushProtocol;

namespace VelModule.TeamRef.Servers;

/// <summary>The three events of teams. How they stand goes with every answer.</summary>
internal static class EventFunctions
{
    private static readonly TeamEvent[] All = [StarRush.Instance, TeamChests.Instance, TeamRush.Instance];

    /// <summary>Of each level the best result counts, and counts once: it may be told again.</summary>
    public static byte[]? ClearStage(TeamCall call)
    {
        var request = ClearStageReq.GetRootAsClearStageReq(call.Data);
        var me = call.Me(request.UserId);
        TeamCall.Require(request.PlayLevel > 0 && request.EarnStarCount is >= 0 and <= LevelResult.MostStars, ErrorCode.InappropriateParameter);
        SendLatePrizes(call);
        if (me.TeamId.Length > 0) call.Write(request.UserLevel, "team_list", me.TeamId, "members", me.UId, "level");
        var stars = request.EarnStarCount - call.Read("cleared_levels", me.UId, $"{request.PlayLevel}").ToInt32();
        if (stars <= 0) return null;
        call.Write(request.EarnStarCount, "cleared_levels", me.UId, $"{request.PlayLevel}");
        foreach (var one in All) one.AddStars(call, me, stars, request.UserLevel);
        return null;
    }

    public static byte[]? GetCurrentRush(TeamCall call)
    {
        var request = GetCurrentStarRushReq.GetRootAsGetCurrentStarRushReq(call.Data);
        call.Me(request.UserId);
        call.IsAboutOthers = request.WithUsers;
        SendLatePrizes(call);
        return null;
    }

    public static byte[]? GetTeamChestState(TeamCall call)
    {
        TeamChests.Instance.Open(call, call.Me(GetTeamChestStateReq.GetRootAsGetTeamChestStateReq(call.Data).UserId));
        SendLatePrizes(call);
        return null;
    }

    public static byte[]? GetTeamRushState(TeamCall call)
    {
        call.Me(GetTeamRushStateReq.GetRootAsGetTeamRushStateReq(call.Data).UserId);
        SendLatePrizes(call);
        return null;
    }

    /// <summary>Questions for a prize look alike in all three.</summary>
    public static Func<TeamCall, byte[]?> GetReward(TeamEvent one) => call =>
    {
        call.Me(StarRushProtocol.GetRewardReq.GetRootAsGetRewardReq(call.Data).UserId);
        return TeamServer.PrizeMessage(one.GetReward(call));
    };

    private static void SendLatePrizes(TeamCall call)
    {
        foreach (var one in All) one.SendLatePrize(call);
    }
}
