using VelModule.Core;
using VovUzorudid.Helios;
using VovUzorudid.Mirrorleaf;

namespace Custom;

/// <summary>Saves the player's game in an account, so that it can be continued on other devices.</summary>
public static class CloudSave
{
    private const float RedrawDelay = 0.1f; // seconds before the map is redrawn after another saved game was loaded

    /// <summary>The servers run on this computer, so other devices can't load the saved games.</summary>
    public static bool IsLocalOnly
    {
        get => GameLoop.Current.GetSingleton<State>().IsLocalOnly;
        set => GameLoop.Current.GetSingleton<State>().IsLocalOnly = value;
    }

    /// <summary>The player may have a saved game on another device, because no level has been won on this one.</summary>
    public static bool CanRestoreGame => !IsLocalOnly && HeliosHelper.IsReadyToSocialLogin && !PlayerInfo.HasCleared(1);

    /// <param name="isReady">Returns true when the data of earlier versions has been migrated.</param>
    public static void Open(Func<bool> isReady)
    {
        MirrorleafHelper.Init();
        MirrorleafHelper.SetDataConflictResolver(new DataConflictResolver());
        MirrorleafHelper.OnSuccessDataSync += () => ShowGame().Forget();
        HeliosHelper.OnCompleteInit += (login, _) => OnCompleteInitHelios(login, isReady).Forget();
    }

    /// <summary>
    /// Signs the player in. Saves the game in the account, or loads the one that is already there. After an error the player can try
    /// again. Returns false if the player isn't signed in, or if another sign-in is still running.
    /// </summary>
    /// <param name="restoresGame">The player wants to load a saved game. If the account has none, the player isn't signed in.</param>
    public static async Task<bool> SignIn(SignInProvider provider, bool restoresGame = false)
    {
        var state = GameLoop.Current.GetSingleton<State>();
        if (state.IsSigningIn) return false;
        state.IsSigningIn = true;
        try
        {
            return await SignInWithRetries(provider, restoresGame);
        }
        finally
        {
            state.IsSigningIn = false;
        }
    }

    /// <summary>For players who have a saved game on another device. Leaves the first level, and offers the sign-in on the map.</summary>
    public static async Task RestoreGame()
    {
        LevelJournal.Current.CancelLevel();
        Navigation.ReturnToMap();
        await World.Current.Waits.Until(() => Navigation.IsOnMap);
        await SaveYourProgressPopup.RestoreKind.Queue();
    }

    /// <summary>Returns whether the account's servers can be reached. Tries to connect once more if necessary.</summary>
    internal static async Task<bool> CanAskServers() => HeliosHelper.IsReady || await Await(HeliosHelper.RetryInitAsync());

    /// <summary>
    /// Locks the screen until the servers have answered. Unlocks it earlier if the player must choose between two saved games, because
    /// that question may only appear on the map, or if the account was deleted elsewhere, because that message waits for open popups.
    /// </summary>
    internal static async Task<T> Await<T>(Task<T> answer)
    {
        using (new ScreenLock("Loading..."))
            await World.Current.Waits.Until(() => answer.IsCompleted || MirrorleafHelper.HasConflict || HeliosHelper.IsAccountDeleted);
        return await answer;
    }

    /// <summary>Locks the screen until the player is signed in, except while a popup of the sign-in asks the player something.</summary>
    private static async Task<LoginResult> AwaitSignIn(Task<LoginResult> login)
    {
        while (true)
        {
            await World.Current.Waits.Until(() => login.IsCompleted || !IsAsked());
            if (login.IsCompleted) return await login;
            using (new ScreenLock("Loading..."))
                await World.Current.Waits.Until(() => login.IsCompleted || IsAsked());
        }

        static bool IsAsked() => PopupManager.IsChanging || PopupManager.CurrentPopup is not (null or SaveYourProgressPopup);
    }

    private static async Task<bool> SignInWithRetries(SignInProvider provider, bool restoresGame)
    {
        if (!await CanAskServers())
        {
            await Notices.NoConnection.Show();
            return false;
        }
        var isNewHere = !PlayerInfo.HasCleared(1);
        bool? isSignedIn;
        while ((isSignedIn = await TryToSignIn(provider, restoresGame)) == false)
        {
            if (await Notices.TryAgainWith(provider.Name).Show() != true) return false;
        }
        if (isSignedIn is null) return false;
        await (isNewHere && PlayerInfo.HasCleared(1) ? Notices.GameLoaded : IsLocalOnly ? Notices.GameSavedHere : Notices.GameSaved).Show();
        return true;
    }

    private static async Task OnCompleteInitHelios(LoginResult login, Func<bool> isReady)
    {
        await World.Current.Waits.Until(isReady);
        if (await MirrorleafHelper.SyncWithLoginResult(login) == SyncResult.Success
            && VersionMigration.Current.IsNeedAllClientDataUpload && HeliosHelper.IsSocialLoggedIn)
        {
            MirrorleafHelper.UploadAllClientDatas();
            VersionMigration.Current.IsNeedAllClientDataUpload = false;
        }
        await MakersMail.OfferGifts();
    }

    /// <returns>Null if the player canceled, or if there is no saved game to load.</returns>
    private static async Task<bool?> TryToSignIn(SignInProvider provider, bool restoresGame)
    {
        var hasNoGame = false;
        await HeliosHelper.SocialLogout(); // signs out first, because another player may still be signed in with this service
        var login = await AwaitSignIn(HeliosHelper.SocialLogin(provider.Type, restoresGame ? FindGame : null));
        if (login is LoginResult.Success or LoginResult.SuccessWithResolveDuplicateLogin
            && await Await(MirrorleafHelper.SyncWithLoginResult(login)) == SyncResult.Success) return true;
        var isCanceled = login == LoginResult.NativeLoginFail || MirrorleafHelper.IsConflictPostponed;
        await HeliosHelper.SocialLogout();
        if (hasNoGame) await Notices.NoSavedGame.Show();
        return isCanceled ? null : false;

        async Task<bool> FindGame(string? session)
        {
            hasNoGame = session is null || !await MirrorleafHelper.HasGame(session);
            return !hasNoGame;
        }
    }

    /// <summary>Redraws the map after another saved game was loaded.</summary>
    private static async Task ShowGame()
    {
        await World.Current.Waits.Seconds(RedrawDelay);
        Navigation.RedrawMap();
    }

    private sealed class State
    {
        public bool IsSigningIn { get; set; }
        public bool IsLocalOnly { get; set; }
    }
}
