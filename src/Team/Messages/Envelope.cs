using Google.FlatBuffers;
using VelModule.Security;
using VelModule.TeamRef.EntryProtocol;

namespace VelModule.TeamRef;

/// <summary>What goes around each call of a server's function and around its answer. Only who knows the key of the settings can read it.</summary>
public static class Envelope
{
    /// <param name="userId">Left out while the player has none.</param>
    /// <param name="testDBName">Empty for the real database.</param>
    /// <param name="api">The function's name, such as "Team/getUser".</param>
    /// <param name="data">The message that the function expects.</param>
    public static string Seal(string? userId, string testDBName, string api, byte[] data) => Crypto.EncryptWithAES(Wrap(userId, testDBName, api, data));

    /// <summary>
    /// Throws a <see cref="FormatException"/> or a <see cref="System.Security.Cryptography.CryptographicException"/> for what nobody
    /// has sealed. Where a message is damaged, an <see cref="ArgumentException"/> comes here or when that field is read.
    /// </summary>
    public static EntryResp Open(string answer) => EntryResp.GetRootAsEntryResp(new ByteBuffer(Convert.FromBase64String(Crypto.DecryptWithAES(answer))));

    internal static byte[] Wrap(string? userId, string testDBName, string api, byte[] data)
    {
        ArgumentNullException.ThrowIfNull(testDBName); // the builder would leave it out, and servers rely on it
        return Message.Build(builder =>
        {
            var user = string.IsNullOrEmpty(userId) ? default : builder.CreateString(userId);
            var (database, function, content) = (builder.CreateString(testDBName), builder.CreateString(api), EntryReq.CreateDataVector(builder, data));
            EntryReq.StartEntryReq(builder);
            EntryReq.AddUserId(builder, user);
            EntryReq.AddTestDBName(builder, database);
            EntryReq.AddApi(builder, function);
            EntryReq.AddData(builder, content);
            return EntryReq.EndEntryReq(builder);
        });
    }
}
