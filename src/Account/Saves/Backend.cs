using Coppermere.Account;

namespace VovUzorudid.Mirrorleaf;

/// <summary>Calls the server for saved games. All calls return null if no valid answer arrives.</summary>
public static class Backend
{
    /// <summary>The server's result if the account has no saved game yet.</summary>
    internal const string FirstSync = "firstSync";

    /// <summary>The server's result for an upload of the game that it already has.</summary>
    internal const string NoNeed = "No Need for Data Sync";

    /// <summary>Reason for rejecting an upload: another device has claimed the right to upload since this one did.</summary>
    internal const string Unauthorized = "Unauthorized device";

    private static State Current => GameLoop.Current.GetSingleton<State>();

    public static Task<LoadDataIfNotEqualResult?> LoadDataIfNotEqual(string apiKey, LoadDataIfNotEqualParam param) =>
        Current.Json.CallWithSession<LoadDataIfNotEqualResult>(apiKey, Current.Config.Url + "/LoadDataIfNotEqual", param);

    /// <summary>Makes this device the only one that may upload.</summary>
    public static Task<UpdateDeviceIdResult?> UpdateDeviceId(string apiKey, UpdateDeviceIdParam param) =>
        Current.Json.CallWithSession<UpdateDeviceIdResult>(apiKey, Current.Config.Url + "/UpdateDeviceId", param);

    public static Task<ReplaceDataIfNotEqualResult?> ReplaceDataIfNotEqual(string apiKey, ReplaceDataIfNotEqualParam param) =>
        Current.Form.CallWithSession<ReplaceDataIfNotEqualResult>(apiKey, Current.Config.Url + "/ReplaceDataIfNotEqual", param);

    /// <summary>Adds or updates single parts of the saved game.</summary>
    public static Task<UpdateDataResult?> UpdateData(string apiKey, UpdateDataParam param) =>
        Current.Form.CallWithSession<UpdateDataResult>(apiKey, Current.Config.Url + "/UpdateData", param);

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
            Form = new("Mirrorleaf", Config.TimeOutSec) { UsesFormData = true };
        }

        public MirrorleafConfig Config { get; } = MirrorleafConfig.Config;
        public BackendClient Json { get; }
        public BackendClient Form { get; }
    }
}
