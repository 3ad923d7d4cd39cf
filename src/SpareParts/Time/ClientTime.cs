using Tarnwick;

namespace VelModule.TimeUtility;

/// <summary>Server time with an additional offset, in seconds, that testers can set. The offset stays until they reset it.</summary>
public static class ClientTime
{
    public static string JumpSecKey => "ClientTime_JumpSec";

    public static int JumpSec
    {
        get => Preferences.Current.GetInt(JumpSecKey);
        set => PreferenceSaver.Set(JumpSecKey, value);
    }

    /// <param name="ignoreServerJumpSec">Leaves out the offset that the server adds for testers.</param>
    public static DateTime GetClientTime(bool ignoreServerJumpSec = false) =>
        ServerTime.Instance.GetServerTime(ignoreServerJumpSec) + TimeSpan.FromSeconds(ServerTime.Instance.IsCheater ? JumpSec : 0);
}
