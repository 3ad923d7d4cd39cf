using Tarnwick;
using VelModule.Thornback;
using VovUzorudid.Core;
using VovUzorudid.Mirrorleaf;

namespace VovUzorudid.Social;

/// <summary>Signs the player in to the leaderboards when they open them, and from then on at each start, until a sign-in fails.</summary>
[SendInterface(typeof(IModuleContext), order: 0)]
public sealed class SocialPlatformInstance : IModuleContext
{
    private const string AutoSocialAuthKey = "AutoSocialAuth";

    public static SocialPlatformInstance Instance => GameLoop.Current.GetSingleton<SocialPlatformInstance>();

    /// <summary>The service for leaderboards and achievements. Set it before <see cref="Initialize"/>.</summary>
    public ISocialThirdPartyHelper SocialThirdPartyHelper { get; set; } = new LocalSocialHelper();

    /// <summary>The player is signed in automatically at the next start.</summary>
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
            SocialThirdPartyHelper.Reset();
            SocialInfoReporter.DeleteReports();
            AchievementReporter.Reset();
        };
        if (AutoSocialAuth) Authenticate().Forget();
    }

    public async Task<bool> Authenticate() => AutoSocialAuth = await SocialThirdPartyHelper.SignIn();

    /// <summary>Signs out. The player stays signed out until they open the leaderboards again.</summary>
    public void UnAuthenticate()
    {
        AutoSocialAuth = false;
        SocialThirdPartyHelper.UnAuthenticate();
    }
}
