using Coppermere.Account;
using VelModule.SimpleJsonBase;

namespace VovUzorudid.Mirrorleaf;

/// <summary>Asks the server that keeps games. Null is no answer, for whatever reason.</summary>
public static class Backend
{
    internal const string Success = "success";

    /// <summary>Nothing is kept as yet.</summary>
    internal const string FirstSync = "firstSync";

    /// <summary>It has just that.</summary>
    internal const string NoNeed = "No Need for Data Sync";

    /// <summary>Another device has said since that it plays.</summary>
    internal const string Unauthorized = "Unauthorized device";

    private static State Here => GameLoop.Current.The<State>();

    public static Task<LoadDataIfNotEqualResult?> LoadDataIfNotEqual(string apiKey, LoadDataIfNotEqualParam param) =>
        Call<LoadDataIfNotEqualResult>(Here.Json, apiKey, "/LoadDataIfNotEqual", SimpleJsonConverter.Serialize(param));

    /// <summary>From now on only this device can write.</summary>
    public static Task<UpdateDeviceIdResult?> UpdateDeviceId(string apiKey, UpdateDeviceIdParam param) =>
        Call<UpdateDeviceIdResult>(Here.Json, apiKey, "/UpdateDeviceId", SimpleJsonConverter.Serialize(param));

    /// <summary>Puts a whole game in the place of another.</summary>
    public static Task<ReplaceDataIfNotEqualResult?> ReplaceDataIfNotEqual(string apiKey, ReplaceDataIfNotEqualParam param) =>
        Call<ReplaceDataIfNotEqualResult>(Here.Form, apiKey, "/ReplaceDataIfNotEqual", UriForm.ToUriString(param));

    /// <summary>Adds parts to a game, or brings them up to date.</summary>
    public static Task<UpdateDataResult?> UpdateData(string apiKey, UpdateDataParam param) =>
        Call<UpdateDataResult>(Here.Form, apiKey, "/UpdateData", UriForm.ToUriString(param));

    internal static UploadFailReason ReasonStrToUploadFailReason(string? reason) => reason switch
    {
        Unauthorized => UploadFailReason.SessionExpired,
        "Error occured in update server data " => UploadFailReason.ServerUpdateFail,
        "Invalid input" => UploadFailReason.NeedUpdateClient,
        "Error occured in update data" => UploadFailReason.NeedHelpContact,
        _ => UploadFailReason.Unknown,
    };

    private static Task<T?> Call<T>(BackendClient client, string apiKey, string path, string body) where T : class
    {
        client.SetHeader("apiKey", apiKey);
        return client.CallRestApi<T>(Here.Config.Url + path, body);
    }

    private sealed class State
    {
        public State()
        {
            Json = new("Mirrorleaf", Config.TimeOutSec);
            Form = new("Mirrorleaf", Config.TimeOutSec) { IsToldForms = true };
        }

        public MirrorleafConfig Config { get; } = MirrorleafConfig.Config;
        public BackendClient Json { get; }
        public BackendClient Form { get; }
    }
}
