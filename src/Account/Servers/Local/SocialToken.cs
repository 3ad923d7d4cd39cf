using System.Security.Cryptography;
using System.Text;
using Tarnwick;

namespace Coppermere.Account;

/// <summary>Token that a social service issues at the sign-in, and that our server can verify.</summary>
public static class SocialToken
{
    /// <param name="socialType">Name of the service, in capital letters.</param>
    /// <param name="socialId">The player's ID there.</param>
    public static string For(string socialType, string socialId) => Convert.ToHexStringLower(HMACSHA256.HashData(
        Encoding.UTF8.GetBytes(PlatformContext.ConfigurationTable.RequestKey), Encoding.UTF8.GetBytes($"{socialType} {socialId}")));

    public static bool Proves(string token, string socialType, string socialId) =>
        CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(token), Encoding.UTF8.GetBytes(For(socialType, socialId)));
}
