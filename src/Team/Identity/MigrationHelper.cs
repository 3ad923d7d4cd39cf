using Google.FlatBuffers;
using VelModule.Network;
using VelModule.Security;
using VelModule.TeamRef.Maintain;

namespace VelModule.TeamRef;

/// <summary>Migration of user ids from early versions to the current format. The server decides which id the player keeps.</summary>
public sealed class MigrationHelper(string url)
{
    private const string OldIdKey = "Old_UserID";
    private const float Timeout = 15; // seconds without receiving data

    /// <param name="testDBName">Name of a test database.</param>
    /// <param name="skipVelUId">Keeps ids in the current format without asking the server.</param>
    /// <returns>False if there was no old id, or if the server couldn't migrate it.</returns>
    public async Task<bool> MigrateUserId(string? testDBName = null, bool skipVelUId = true)
    {
        var userId = Preferences.Current.GetString(OldIdKey);
        if (string.IsNullOrWhiteSpace(userId))
        {
            userId = Preferences.Current.GetString(UserIdManager.UserIdKey);
            if (IsCurrentFormat(userId)) return false;
        }

        var (isSuccess, confirmedId) = skipVelUId && IsCurrentFormat(userId) ? (true, userId) : await RequestMigration(userId, testDBName);
        Preferences.Current.DeleteKey(OldIdKey);
        UserIdManager.Store(string.IsNullOrWhiteSpace(confirmedId) ? userId : confirmedId);
        return isSuccess;
    }

    private static bool IsCurrentFormat(string userId) => userId.EndsWith(UserIdManager.Suffix, StringComparison.Ordinal);

    private async Task<(bool IsSuccess, string? ConfirmedId)> RequestMigration(string userId, string? testDBName)
    {
        var request = Message.Build(builder => MigrationUserIdReq.CreateMigrationUserIdReq(
            builder,
            string.IsNullOrWhiteSpace(testDBName) ? default : builder.CreateString(testDBName),
            builder.CreateString(userId),
            builder.CreateString(UserIdManager.MakeId())));
        var (error, bytes) = await WebRequestHelper.Post(url, Crypto.EncryptBinaryWithAES(request), Timeout);
        if (!error.IsOk || bytes is null) return (false, null);
        var response = MigrationUserIdResp.GetRootAsMigrationUserIdResp(new ByteBuffer(Crypto.DecryptBinaryWithAES(bytes)));
        return (response.IsSuccess, response.ConfirmedUserId);
    }
}
