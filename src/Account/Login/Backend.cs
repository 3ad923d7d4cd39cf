using Coppermere.Account;
using VelModule.SimpleJsonBase;

namespace VovUzorudid.Helios;

/// <summary>Calls the account server. All calls return null if no valid answer arrives.</summary>
public static class Backend
{
    /// <summary>Name of the header with the token that proves the player's social sign-in.</summary>
    internal const string SocialToken = "socialToken";

    private static State Current => GameLoop.Current.GetSingleton<State>();

    /// <summary>Creates an account and opens a login session for it.</summary>
    public static Task<CreateIdResponse?> CreateId() => Current.Client.CallRestApi<CreateIdResponse>(Current.Config.LoginUrl + "/CreateId", "");

    public static Task<LoginResponse?> Login(LoginParam param) =>
        Current.Client.CallRestApi<LoginResponse>(Current.Config.LoginUrl + "/Login", SimpleJsonConverter.Serialize(param));

    public static Task<DeleteIdResponse?> DeleteId(string apiKey) =>
        Current.Client.CallWithSession<DeleteIdResponse>(apiKey, Current.Config.LoginUrl + "/DeleteId");

    /// <summary>Finds the account that a social sign-in is linked to.</summary>
    /// <param name="apiKey">Key of the login session.</param>
    /// <param name="socialToken">Token of the social service that proves this identity.</param>
    public static Task<GetSocialIdResponse?> GetSocialId(string apiKey, GetSocialIdParam param, string socialToken) =>
        CallWithToken<GetSocialIdResponse>(apiKey, socialToken, "/GetSocialId", param);

    public static Task<LinkSocialIdResponse?> LinkSocialId(string apiKey, LinkSocialIdParam param, string socialToken) =>
        CallWithToken<LinkSocialIdResponse>(apiKey, socialToken, "/LinkSocialId", param);

    public static Task<UnlinkSocialIdResponse?> UnlinkSocialId(string apiKey, UnlinkSocialIdParam param, string socialToken) =>
        CallWithToken<UnlinkSocialIdResponse>(apiKey, socialToken, "/UnlinkSocialId", param);

    private static Task<T?> CallWithToken<T>(string apiKey, string socialToken, string path, object param) where T : class
    {
        Current.Client.SetHeader(SocialToken, socialToken);
        return Current.Client.CallWithSession<T>(apiKey, Current.Config.SocialUrl + path, param);
    }

    private sealed class State
    {
        public State() => Client = new("Helios", Config.TimeOutSec);

        public HeliosConfig Config { get; } = HeliosConfig.Config;
        public BackendClient Client { get; }
    }
}
