using System.Security.Cryptography;
using Google.FlatBuffers;
using VelModule.Security;
using VelModule.TeamRef.EntryProtocol;

namespace VelModule.TeamRef.Servers;

/// <summary>Who asks the server for what, as his envelope says it.</summary>
/// <param name="UserId">Empty for who has none yet.</param>
/// <param name="Database">The name of one for trying things out; empty for that of the players.</param>
/// <param name="Api">The function's name.</param>
/// <param name="Data">The message that it gets.</param>
internal sealed record Question(string UserId, string Database, string Api, byte[] Data)
{
    /// <summary>Where its teams are in the tree.</summary>
    public string Root => Database.Length == 0 ? "" : $"test_dbs/{Database}/";

    /// <summary>Read as a whole before anything is done for it. Null for what is damaged, or sealed with another key.</summary>
    public static Question? Read(string text)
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
