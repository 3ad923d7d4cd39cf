using VovUzorudid.AnalyticsBase;

namespace VovUzorudid.Helios;

public static partial class HeliosHelper
{
    /// <summary>
    /// Deletes the account with all that servers know of the player. Who is signed in does so once more. What this device
    /// keeps is for the caller to delete, and only if it is well.
    /// </summary>
    public static async Task<ErrorReason> DeleteUser()
    {
        var outcome = new ErrorReason(false, "");
        await Guarded.Call(nameof(DeleteUser), async _ => outcome = await DeleteUserInternal());
        if (outcome.IsOk) (CurrentState, SessionKey) = (LoginState.Disconnected, "");
        if (outcome.IsOk) AnalyticsHelper.LogAccountDeleteSucceed();
        else AnalyticsHelper.LogAccountDeleteFailed(outcome.Reason);
        return outcome;
    }

    private static async Task<ErrorReason> DeleteUserInternal()
    {
        if (!IsReady) return new(false, "Not Logined");
        if (GetLoginBridge(LoggedInType) is { } bridge)
        {
            if (bridge.Type == LoginBridge.TYPE.APPLE) bridge.Reset(); // Apple wants to hear it from the player once more
            if (await Ask(bridge) is (false, var fault)) return new(false, fault ?? "Login Failed");
        }
        var answer = await Backend.DeleteId(SessionKey);
        return answer?.result == Success ? ErrorReason.Ok : new(false, answer?.reason ?? "DeleteId response is null");
    }
}
