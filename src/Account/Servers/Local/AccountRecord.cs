using System.Security.Cryptography;
using System.Text;

namespace Coppermere.Account;

/// <summary>An account as the server stores it. Secrets are stored as hashes.</summary>
internal sealed record AccountRecord
{
    public const string Kind = "accounts";

    private const int MaxSessions = 100; // beyond this number, the oldest session is removed: its game was closed long ago

    /// <summary>One password for each device that uses the account.</summary>
    public List<string> Passwords { get; init; } = [];

    /// <summary>Login sessions from oldest to newest.</summary>
    public List<string> Sessions { get; init; } = [];

    public bool IsDeleted { get; init; }

    /// <summary>Creates an unused ID that is short enough to be read aloud.</summary>
    public static string MakeId(ServerFolder folder)
    {
        while (true)
        {
            var id = string.Join('-', Enumerable.Range(0, 3).Select(_ => $"{RandomNumberGenerator.GetInt32(10_000):0000}"));
            if (folder.Read<AccountRecord>(Kind, id) is null) return id;
        }
    }

    /// <summary>Creates a record for an account that a device knows, but this server folder doesn't. Null if the ID is invalid.</summary>
    public static AccountRecord? CreateForKnownId(string id, string password) =>
        id.All(letter => char.IsAsciiDigit(letter) || letter == '-') ? new() { Passwords = [HashOf(password)] } : null;

    /// <summary>Returns the ID of a login session's account. Null if the session has ended.</summary>
    public static string? UserOf(string session, ServerFolder folder)
    {
        var userId = session.Split('.')[0];
        return folder.Read<AccountRecord>(Kind, userId)?.Sessions.Contains(HashOf(session)) == true ? userId : null;
    }

    public bool Knows(string password) => Passwords.Contains(HashOf(password));

    public string AddPassword() => Add(Passwords, MakeSecret());

    public string AddSession(string userId)
    {
        if (Sessions.Count == MaxSessions) Sessions.RemoveAt(0);
        return Add(Sessions, $"{userId}.{MakeSecret()}");
    }

    private static string Add(List<string> secrets, string secret)
    {
        secrets.Add(HashOf(secret));
        return secret;
    }

    private static string MakeSecret() => RandomNumberGenerator.GetHexString(32, lowercase: true);

    private static string HashOf(string secret) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(secret)));
}
