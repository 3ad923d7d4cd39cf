using Coppermere.Account;

namespace VovUzorudid.Mirrorleaf;

/// <summary>Asks the server that keeps games. Null is no answer, for whatever reason.</summary>
public static class Backend
{
    /// <summary>Nothing is kept as yet.</summary>
    internal const string FirstSync = "firstSync";

    /// <summary>It has just that.</summary>
    internal const string NoNeed = "No Need for Data Sync";

    /// <summary>Another device has said since that it plays.</summary>
    internal const string Unauthorized = "Unauthorized device";

    private static State Here => GameLoop.Current.The<State>();

    public static Task<LoadDataIfNotEqualResult?> LoadDataIfNotEqual(string apiKey, LoadDataIfNotEqualParam param) =>
        Here.Json.CallIn<LoadDataIfNotEqualResult>(apiKey, Here.Config.Url + "/LoadDataIfNotEqual", param);

    /// <summary>From now on only this device can write.</summary>
    public static Task<UpdateDeviceIdResult?> UpdateDeviceId(string apiKey, UpdateDeviceIdParam param) =>
        Here.Json.CallIn<UpdateDeviceIdResult>(apiKey, Here.Config.Url + "/UpdateDeviceId", param);

    /// <summary>Puts a whole game in the place of another.</summary>
    public static Task<ReplaceDataIfNotEqualResult?> ReplaceDataIfNotEqual(string apiKey, ReplaceDataIfNotEqualParam param) =>
        Here.Form.CallIn<ReplaceDataIfNotEqualResult>(apiKey, Here.Config.Url + "/ReplaceDataIfNotEqual", param);

    /// <summary>Adds parts to a game, or brings them up to date.</summary>
    public static Task<UpdateDataResult?> UpdateData(string apiKey, UpdateDataParam param) =>
        Here.Form.CallIn<UpdateDataResult>(apiKey, Here.Config.Url + "/UpdateData", param);

    internal static UploadFailReason ReasonStrToUploadFailReason(string? reason) => reason switch
    {
        Unauthorized => UploadFailReason.SessionExpired,
        "Error occured in update server data " => UploadFailReason.ServerUpdateFail,
        "Invalid input" => UploadFailReason.NeedUpdateClient,
        "Error occured in update data" => UploadFailReason.NeedHelpContact,
        _ => UploadFailReason.Unknown,
    };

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
