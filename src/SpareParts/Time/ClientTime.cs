using Tarnwick;

namespace VelModule.TimeUtility;

/// <summary>A second journey of a tester, which lasts until he ends it.</summary>
public static class ClientTime
{
    public static string JumpSecKey => "ClientTime_JumpSec";

    public static int JumpSec
    {
        get => Preferences.Current.GetInt(JumpSecKey);
        set => Remember.Set(JumpSecKey, value);
    }

    /// <param name="ignoreServerJumpSec">Leaves out the first one.</param>
    public static DateTime GetClientTime(bool ignoreServerJumpSec = false) =>
        ServerTime.Instance.GetServerTime(ignoreServerJumpSec) + TimeSpan.FromSeconds(ServerTime.Instance.IsCheater ? JumpSec : 0);
}
