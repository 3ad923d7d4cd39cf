using System.Security.Cryptography;
using System.Text;

namespace Coppermere.Account;

/// <summary>What the server knows of an account. It can check secrets, but doesn't know them.</summary>
internal sealed record AccountRecord
{
    public const string Kind = "accounts";

    private const int MostSessions = 100; // an older one belongs to a game that was closed long ago

    /// <summary>One for each device that came to the account.</summary>
    public List<string> Passwords { get; init; } = [];

    /// <summary>The newest last.</summary>
    public List<string> Sessions { get; init; } = [];

    public bool IsDeleted { get; init; }

    /// <summary>An id that nobody has yet, and that is short enough to be read out.</summary>
    public static string MakeId(ServerFolder folder)
    {
        while (true)
        {
            var id = string.Join('-', Enumerable.Range(0, 3).Select(_ => $"{RandomNumberGenerator.GetInt32(10_000):0000}"));
            if (folder.Read<AccountRecord>(Kind, id) is null) return id;
        }
    }

    /// <summary>One from another folder: the player has got a new drive, or shares one now. Null for what is no id.</summary>
    public static AccountRecord? MoveIn(string id, string password) =>
        id.All(letter => char.IsAsciiDigit(letter) || letter == '-') ? new() { Passwords = [HashOf(password)] } : null;

    /// <summary>Null if there is no such session any more.</summary>
    public static string? UserOf(string session, ServerFolder folder)
    {
        var userId = session.Split('.')[0];
        return folder.Read<AccountRecord>(Kind, userId)?.Sessions.Contains(HashOf(session)) == true ? userId : null;
    }

    public bool Knows(string password) => Passwords.Contains(HashOf(password));

    public string AddPassword() => Add(Passwords, MakeSecret());

    public string AddSession(string userId)
    {
        if (Sessions.Count == MostSessions) Sessions.RemoveAt(0);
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
