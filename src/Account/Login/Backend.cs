using Coppermere.Account;
using VelModule.SimpleJsonBase;

namespace VovUzorudid.Helios;

/// <summary>Asks the server that keeps accounts. Null is no answer, for whatever reason.</summary>
public static class Backend
{
    /// <summary>The header that proves to the server who the player is elsewhere.</summary>
    internal const string SocialToken = "socialToken";

    private static State Here => GameLoop.Current.The<State>();

    /// <summary>Makes an account, and opens a session for it.</summary>
    public static Task<CreateIdResponse?> CreateId() => Here.Client.CallRestApi<CreateIdResponse>(Here.Config.LoginUrl + "/CreateId", "");

    /// <summary>Opens a session.</summary>
    public static Task<LoginResponse?> Login(LoginParam param) =>
        Here.Client.CallRestApi<LoginResponse>(Here.Config.LoginUrl + "/Login", SimpleJsonConverter.Serialize(param));

    public static Task<DeleteIdResponse?> DeleteId(string apiKey) => Here.Client.CallIn<DeleteIdResponse>(apiKey, Here.Config.LoginUrl + "/DeleteId");

    /// <summary>Asks to which account somebody's sign-in elsewhere belongs.</summary>
    /// <param name="apiKey">The key of the session.</param>
    /// <param name="param">Who he is there.</param>
    /// <param name="socialToken">Proves it.</param>
    public static Task<GetSocialIdResponse?> GetSocialId(string apiKey, GetSocialIdParam param, string socialToken) =>
        CallAs<GetSocialIdResponse>(apiKey, socialToken, "/GetSocialId", param);

    /// <summary>Gives it to the account of the session.</summary>
    public static Task<LinkSocialIdResponse?> LinkSocialId(string apiKey, LinkSocialIdParam param, string socialToken) =>
        CallAs<LinkSocialIdResponse>(apiKey, socialToken, "/LinkSocialId", param);

    public static Task<UnlinkSocialIdResponse?> UnlinkSocialId(string apiKey, UnlinkSocialIdParam param, string socialToken) =>
        CallAs<UnlinkSocialIdResponse>(apiKey, socialToken, "/UnlinkSocialId", param);

    private static Task<T?> CallAs<T>(string apiKey, string socialToken, string path, object param) where T : class
    {
        Here.Client.SetHeader(SocialToken, socialToken);
        return Here.Client.CallIn<T>(apiKey, Here.Config.SocialUrl + path, param);
    }

    private sealed class State
    {
        public State() => Client = new("Helios", Config.TimeOutSec);

        public HeliosConfig Config { get; } = HeliosConfig.Config;
        public BackendClient Client { get; }
    }
}
