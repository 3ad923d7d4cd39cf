using VelModule.TeamRef.CommonProtocol;
using VelModule.TeamRef.EntryProtocol;

namespace VelModule.TeamRef;

public static class CommonAPI
{
    /// <summary>
    /// Tells the events of teams that the player has won a level. The server counts the stars of each level once, so that it can be
    /// told again.
    /// </summary>
    public static async Task<ErrorCode> RequestClearStage(string userId, int userLevel, int playLevel, int earnStarCount)
    {
        var request = Message.Build(builder => ClearStageReq.CreateClearStageReq(builder, builder.CreateString(userId), userLevel, playLevel, earnStarCount));
        return (await CloudFunctions.Instance.Send("Common/clearStage", request)).Code;
    }
}
