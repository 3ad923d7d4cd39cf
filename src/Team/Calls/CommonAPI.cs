using VelModule.TeamRef.CommonProtocol;

namespace VelModule.TeamRef;

public static class CommonAPI
{
    /// <summary>Tells the events of teams that the player has won a level. The server counts the stars of each level once, so that it can be told again.</summary>
    /// <returns>Whether it has been heard.</returns>
    public static async Task<bool> RequestClearStage(string userId, int userLevel, int playLevel, int earnStarCount)
    {
        var request = Message.Build(builder => ClearStageReq.CreateClearStageReq(builder, builder.CreateString(userId), userLevel, playLevel, earnStarCount));
        return (await CloudFunctions.Instance.Send("Common/clearStage", request)).Code == EntryProtocol.ErrorCode.None;
    }
}
