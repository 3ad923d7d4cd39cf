using System.Security.Cryptography;
using System.Text;
using Tarnwick;

namespace Coppermere.Account;

/// <summary>What a service gives those who sign in there. Our server, which knows the service, sees by it that they did.</summary>
public static class SocialToken
{
    /// <param name="socialType">The service, in capital letters.</param>
    /// <param name="socialId">Who the player is there.</param>
    public static string For(string socialType, string socialId) => Convert.ToHexStringLower(HMACSHA256.HashData(
        Encoding.UTF8.GetBytes(PlatformContext.ConfigurationTable.RequestKey), Encoding.UTF8.GetBytes($"{socialType} {socialId}")));

    public static bool Proves(string token, string socialType, string socialId) =>
        CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(token), Encoding.UTF8.GetBytes(For(socialType, socialId)));
}
