using VelModule.TeamRef.CommonProtocol;
using VelModule.TeamRef.EntryProtocol;

namespace VelModule.TeamRef;

public static class CommonAPI
{
    /// <summary>Reports a won level to the team events. The server counts each level's stars only once, so reports can be repeated.</summary>
    public static async Task<ErrorCode> RequestClearStage(string userId, int userLevel, int playLevel, int earnStarCount)
    {
        var request = Message.Build(builder => ClearStageReq.CreateClearStageReq(builder, builder.CreateString(userId), userLevel, playLevel, earnStarCount));
        return (await CloudFunctions.Instance.Send("Common/clearStage", request)).Code;
    }
}
