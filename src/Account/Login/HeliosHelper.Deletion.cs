using VovUzorudid.AnalyticsBase;

namespace VovUzorudid.Helios;

public static partial class HeliosHelper
{
    /// <summary>Deletes the account and all of the player's data on the servers. If this succeeds, the caller deletes the data on this device.</summary>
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
            if (bridge.Type == LoginBridge.TYPE.APPLE) bridge.Reset(); // Apple requires a new sign-in before an account is deleted
            if (await TryLogin(bridge) is (false, var fault)) return new(false, fault ?? "Login Failed");
        }
        var answer = await Backend.DeleteId(SessionKey);
        return answer?.result == Success ? ErrorReason.Ok : new(false, answer?.reason ?? "DeleteId response is null");
    }
}
