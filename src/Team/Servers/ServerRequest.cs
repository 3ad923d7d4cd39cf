using System.Security.Cryptography;
using Google.FlatBuffers;
using VelModule.Security;
using VelModule.TeamRef.EntryProtocol;

namespace VelModule.TeamRef.Servers;

/// <summary>Request to the server, read from its envelope.</summary>
/// <param name="UserId">Empty if the player has no id yet.</param>
/// <param name="Database">Name of a test database. Empty for the real one.</param>
/// <param name="Api">Name of the function.</param>
/// <param name="Data">Request message for the function.</param>
internal sealed record ServerRequest(string UserId, string Database, string Api, byte[] Data)
{
    /// <summary>Path of the team data in the database, with a trailing slash.</summary>
    public string Root => Database.Length == 0 ? "" : $"test_dbs/{Database}/";

    /// <summary>Decrypts and parses a request. Returns null if the text is damaged or encrypted with another key.</summary>
    public static ServerRequest? Read(string text)
    {
        try
        {
            var envelope = EntryReq.GetRootAsEntryReq(new ByteBuffer(Convert.FromBase64String(Crypto.DecryptWithAES(text))));
            var database = string.IsNullOrWhiteSpace(envelope.TestDBName) ? "" : envelope.TestDBName;
            if (database.Length > 0 && !TeamCall.IsId(database)) return null;
            return new(envelope.UserId ?? "", database, envelope.Api ?? "", envelope.GetDataArray() ?? []);
        }
        catch (Exception error) when (error is FormatException or CryptographicException or ArgumentException)
        {
            return null;
        }
    }
}
