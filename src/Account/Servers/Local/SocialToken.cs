using System.Security.Cryptography;
using System.Text;
using Tarnwick;

namespace Coppermere.Account;

/// <summary>Token that proves a player's sign-in with a social service to our server.</summary>
public static class SocialToken
{
    /// <param name="socialType">Name of the service, in capital letters.</param>
    /// <param name="socialId">The player's ID in this service.</param>
    public static string For(string socialType, string socialId) => Convert.ToHexStringLower(HMACSHA256.HashData(
        Encoding.UTF8.GetBytes(PlatformContext.ConfigurationTable.RequestKey), Encoding.UTF8.GetBytes($"{socialType} {socialId}")));

    public static bool Proves(string token, string socialType, string socialId) =>
        CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(token), Encoding.UTF8.GetBytes(For(socialType, socialId)));
}
