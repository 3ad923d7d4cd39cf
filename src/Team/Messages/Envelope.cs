using Google.FlatBuffers;
using VelModule.Security;
using VelModule.TeamRef.EntryProtocol;

namespace VelModule.TeamRef;

/// <summary>Outer message of all requests and responses. Encrypted with the key from the configuration.</summary>
public static class Envelope
{
    /// <param name="userId">Null if the player has no id yet.</param>
    /// <param name="testDBName">Empty for the real database.</param>
    /// <param name="api">Name of the function, such as "Team/getUser".</param>
    /// <param name="data">Request message for the function.</param>
    public static string Seal(string? userId, string testDBName, string api, byte[] data) => Crypto.EncryptWithAES(Wrap(userId, testDBName, api, data));

    /// <summary>
    /// Throws a <see cref="FormatException"/> or a <see cref="System.Security.Cryptography.CryptographicException"/> if the text wasn't
    /// encrypted with this key. A damaged message throws an <see cref="ArgumentException"/>, here or when a damaged field is read.
    /// </summary>
    public static EntryResp Open(string response) => EntryResp.GetRootAsEntryResp(new ByteBuffer(Convert.FromBase64String(Crypto.DecryptWithAES(response))));

    internal static byte[] Wrap(string? userId, string testDBName, string api, byte[] data)
    {
        ArgumentNullException.ThrowIfNull(testDBName); // null isn't allowed: the builder would omit the field, but servers require it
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
