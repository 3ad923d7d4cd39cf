namespace Tarnwick;

/// <summary>IDs of the player: a random one, and the one from a school in which the game is played.</summary>
public static partial class Profile
{
    public static event Action OnSetEduUserCode
    {
        add => Current.OnSetEduUserCode += value;
        remove => Current.OnSetEduUserCode -= value;
    }

    /// <summary>Random ID of the player, created at the first use and stored.</summary>
    public static string UUID => GetOrCreate("UUID", () => $"{Guid.NewGuid()}_GUID");

    /// <summary>The player plays at school, and sees no ads. This isn't stored, so it only lasts until the game is closed.</summary>
    public static bool IsEduUser => EduUserCode.Length > 0;

    public static string EduUserCode => Current.EduUserCode;

    public static void AuthorizeEduUser(string? userCode)
    {
        if (string.IsNullOrEmpty(userCode))
        {
            Debugger.LogWarning("Profile.AuthorizeEduUser::Null or Empty userCode");
            return;
        }
        Current.EduUserCode = userCode;
        Guarded.Raise(Current.OnSetEduUserCode);
    }
}
