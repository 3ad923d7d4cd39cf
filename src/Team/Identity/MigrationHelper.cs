using Google.FlatBuffers;
using VelModule.Network;
using VelModule.Security;
using VelModule.TeamRef.Maintain;

namespace VelModule.TeamRef;

/// <summary>Leads players of early versions, who have another kind of name, to one of today's. The server decides which one they keep.</summary>
public sealed class MigrationHelper(string url)
{
    private const string OldIdKey = "Old_UserID";
    private const float Patience = 15; // seconds without news

    /// <param name="testDBName">A database for trying things out.</param>
    /// <param name="skipVelUId">Who has a name of today's kind keeps it without a question.</param>
    /// <returns>Whether the player has come over.</returns>
    public async Task<bool> MigrateUserId(string? testDBName = null, bool skipVelUId = true)
    {
        var userId = Preferences.Current.GetString(OldIdKey);
        if (string.IsNullOrWhiteSpace(userId))
        {
            userId = Preferences.Current.GetString(UserIdManager.UserIdKey);
            if (IsOfToday(userId)) return false;
        }

        var (isSuccess, confirmedId) = skipVelUId && IsOfToday(userId) ? (true, userId) : await Ask(userId, testDBName);
        Preferences.Current.DeleteKey(OldIdKey);
        UserIdManager.Store(string.IsNullOrWhiteSpace(confirmedId) ? userId : confirmedId);
        return isSuccess;
    }

    private static bool IsOfToday(string userId) => userId.EndsWith(UserIdManager.Suffix, StringComparison.Ordinal);

    private async Task<(bool IsSuccess, string? ConfirmedId)> Ask(string userId, string? testDBName)
    {
        var request = Message.Build(builder => MigrationUserIdReq.CreateMigrationUserIdReq(
            builder,
            string.IsNullOrWhiteSpace(testDBName) ? default : builder.CreateString(testDBName),
            builder.CreateString(userId),
            builder.CreateString(UserIdManager.MakeId())));
        var (error, bytes) = await WebRequestHelper.Post(url, Crypto.EncryptBinaryWithAES(request), Patience);
        if (!error.IsOk || bytes is null) return (false, null);
        var answer = MigrationUserIdResp.GetRootAsMigrationUserIdResp(new ByteBuffer(Crypto.DecryptBinaryWithAES(bytes)));
        return (answer.IsSuccess, answer.ConfirmedUserId);
    }
}
