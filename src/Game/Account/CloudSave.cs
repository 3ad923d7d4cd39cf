using VelModule.Core;
using VovUzorudid.Helios;
using VovUzorudid.Mirrorleaf;

namespace Custom;

/// <summary>Lets the player's game follow him to wherever he signs in.</summary>
public static class CloudSave
{
    private const float UntilRedrawn = 0.1f; // seconds

    /// <summary>The servers are this computer's own: no other one knows what is saved there.</summary>
    public static bool StaysHere { get => GameLoop.Current.The<State>().StaysHere; set => GameLoop.Current.The<State>().StaysHere = value; }

    /// <summary>Nothing is won here: the player may have a game elsewhere.</summary>
    public static bool CanGetGame => !StaysHere && HeliosHelper.IsReadyToSocialLogin && !PlayerInfo.HasCleared(1);

    /// <param name="isReady">What earlier versions stored has moved in.</param>
    public static void Open(Func<bool> isReady)
    {
        MirrorleafHelper.Init();
        MirrorleafHelper.SetDataConflictResolver(new DataConflictResolver());
        MirrorleafHelper.OnSuccessDataSync += () => ShowGame().Forget();
        HeliosHelper.OnCompleteInit += (login, _) => OnCompleteInitHelios(login, isReady).Forget();
    }

    /// <summary>Saves the game elsewhere too, or brings the one that is there. Whatever fails, the player can try again. One sign-in at a time.</summary>
    /// <param name="way">To sign in.</param>
    /// <param name="getsGame">The player is looking for his game: without one he isn't signed in.</param>
    public static async Task<bool> SignIn(SignInWay way, bool getsGame = false)
    {
        var here = GameLoop.Current.The<State>();
        if (here.IsSigningIn) return false;
        here.IsSigningIn = true;
        try
        {
            return await SignInPatiently(way, getsGame);
        }
        finally
        {
            here.IsSigningIn = false;
        }
    }

    /// <summary>Leads who has played elsewhere out of the first level, and asks who he is.</summary>
    public static async Task GetGame()
    {
        LevelJournal.Current.TakeBack();
        Ways.ToMap();
        await World.Current.Waits.Until(() => Ways.IsOnMap);
        await SaveYourProgressPopup.GetKind.Queue();
    }

    /// <summary>Tries it once more for a player who waits for it.</summary>
    internal static async Task<bool> CanAskServers() => HeliosHelper.IsReady || await Await(HeliosHelper.RetryInitAsync());

    /// <summary>Bars the screen until servers have answered, or have a question: it waits for a player who may have to go to the map first.</summary>
    internal static async Task<T> Await<T>(Task<T> answer)
    {
        using (new ScreenLock("Loading..."))
            await World.Current.Waits.Until(() => answer.IsCompleted || MirrorleafHelper.HasQuestion);
        return await answer;
    }

    private static async Task<bool> SignInPatiently(SignInWay way, bool getsGame)
    {
        if (!await CanAskServers())
        {
            await Notices.NoConnection.Show();
            return false;
        }
        var isNewHere = !PlayerInfo.HasCleared(1);
        bool? isSignedIn;
        while ((isSignedIn = await TryToSignIn(way, getsGame)) == false)
        {
            if (await Notices.TryAgainWith(way.Name).Show() != true) return false;
        }
        if (isSignedIn is null) return false;
        await (isNewHere && PlayerInfo.HasCleared(1) ? Notices.GameBack : StaysHere ? Notices.GameSavedHere : Notices.GameSaved).Show();
        return true;
    }

    private static async Task OnCompleteInitHelios(LoginResult login, Func<bool> isReady)
    {
        await World.Current.Waits.Until(isReady);
        if (await MirrorleafHelper.SyncWithLoginResult(login) == SyncResult.Success
            && VersionNews.Current.IsNeedAllClientDataUpload && HeliosHelper.IsSocialLoggedIn)
        {
            MirrorleafHelper.UploadAllClientDatas();
            VersionNews.Current.IsNeedAllClientDataUpload = false;
        }
        await MakersMail.OfferGifts();
    }

    /// <returns>Null if the player has changed his mind, or has no game there.</returns>
    private static async Task<bool?> TryToSignIn(SignInWay way, bool getsGame)
    {
        var hasNone = false;
        await HeliosHelper.SocialLogout(); // or somebody else may still be signed in there
        var login = await HeliosHelper.SocialLogin(way.Type, getsGame ? FindGame : null);
        if (login is LoginResult.Success or LoginResult.SuccessWithResolveDuplicateLogin
            && await Await(MirrorleafHelper.SyncWithLoginResult(login)) == SyncResult.Success) return true;
        var hasChangedMind = login == LoginResult.NativeLoginFail || MirrorleafHelper.IsPutOff;
        await HeliosHelper.SocialLogout();
        if (hasNone) await Notices.NoGame.Show();
        return hasChangedMind ? null : false;

        async Task<bool> FindGame(string? session) => !(hasNone = session is null || !await MirrorleafHelper.HasGame(session));
    }

    /// <summary>Another game has come, and the map shows the old one.</summary>
    private static async Task ShowGame()
    {
        await World.Current.Waits.Seconds(UntilRedrawn);
        Ways.RedrawMap();
    }

    private sealed class State
    {
        public bool IsSigningIn { get; set; }
        public bool StaysHere { get; set; }
    }
}
