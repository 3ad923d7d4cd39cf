using Tarnwick;
using VelModule.Thornback;
using VovUzorudid.Core;
using VovUzorudid.Mirrorleaf;

namespace VovUzorudid.Social;

/// <summary>
/// The player among others. He signs in when he first wants to see them; from then on it happens by itself at each start,
/// until it fails once.
/// </summary>
[SendInterface(typeof(IModuleContext), order: 0)]
public sealed class SocialPlatformInstance : IModuleContext
{
    private const string AutoSocialAuthKey = "AutoSocialAuth";

    public static SocialPlatformInstance Instance => GameLoop.Current.The<SocialPlatformInstance>();

    /// <summary>Where players meet. Whoever has a real service puts it here before the start.</summary>
    public ISocialThirdPartyHelper SocialThirdPartyHelper { get; set; } = new LocalSocialHelper();

    /// <summary>The next start signs the player in by itself.</summary>
    public static bool AutoSocialAuth
    {
        get => PreferencesHelper.GetBool(AutoSocialAuthKey);
        set => PreferencesHelper.SetBool(AutoSocialAuthKey, value);
    }

    public bool Authenticated => SocialThirdPartyHelper.IsSignedIn;

    public void Initialize()
    {
        MirrorleafHelper.OnSuccessDataSync += () =>
        {
            SocialThirdPartyHelper.Forget();
            SocialInfoReporter.Forget();
            AchievementReporter.Forget();
        };
        if (AutoSocialAuth) Authenticate().Forget();
    }

    public async Task<bool> Authenticate() => AutoSocialAuth = await SocialThirdPartyHelper.SignIn();

    /// <summary>Signs out, and stays so until the player wants to see the others again.</summary>
    public void UnAuthenticate()
    {
        AutoSocialAuth = false;
        SocialThirdPartyHelper.UnAuthenticate();
    }
}
