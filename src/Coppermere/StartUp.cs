using Coppermere.Account;
using Coppermere.Content;
using Coppermere.Player;
using Coppermere.Stage;
using Coppermere.Stage.Desktop;
using Coppermere.Storage;
using Custom;
using Dovudaz;
using Ostrel;
using Tarnwick;
using Tarnwick.Native;
using Tarnwick.Promotion;
using VelModule.ContentBundleManager;
using VelModule.DataSetManager;
using VelModule.GoogleSpreadSheet;
using VelModule.HotKeyView;
using VelModule.Network;
using VelModule.Probeboard;
using VelModule.StoreUpdateBase;
using VelModule.TimeUtility;
using VelModule.TWConsent;
using VelModule.TWPool;
using VelModule.TWSound;
using VelModule.Utility;
using VovUzorudid;
using VovUzorudid.AnalyticsBase;
using VovUzorudid.AnalyticsFlechet;
using VovUzorudid.Crashes;
using VovUzorudid.DeepLink;
using VovUzorudid.Diagnostics;
using VovUzorudid.Helios;
using VovUzorudid.Mirrorleaf;
using VovUzorudid.Social;
using VovUzorudid.Ump;

namespace Coppermere;

/// <summary>
/// Plugs the parts of the game into each other before the first page. It is one list, and its order counts: what stands
/// first is there for all that follows.
/// </summary>
internal static class StartUp
{
    /// <param name="world">Empty as yet.</param>
    /// <param name="folder">The player's own.</param>
    public static void Run(World world, string folder)
    {
        Debugger.OnRuntimeMethodLoad(() => world.Clock.Frame);
        HeliosHelper.CheckAccountDeletion();
        GameContent.Open(world);
        ChooseLevels();
        Task.Run(LoadScores).Forget();
        GameContent.OpenSounds(world).Forget();
        GameParts.Register(world);
        GameScenes.Plan(world);
        HotKeyHelper.FollowScreens();
        PoolRecordManager.Folder = Path.Combine(folder, "pool");
        if (Environment.ProcessPath is { } program) LinkOwner.Current = new(program, Path.Combine(Path.GetDirectoryName(folder)!, "applications"));
        TWSoundHelper.Apply();
        LinkOwner.Current?.Set(LinkOwner.IsWished);
        world.Scenes.Lasting.Root.Add(new UnsavedNote());
        LocalServers.Add("sheets", new LocalSheets(Tables.Folder).Answer);
        ScreenShotManager.Instance.DefaultPath = Path.Combine(Tables.Folder, "..", "GameScreenShot");
        ProbeboardManager.Instance.TablesFolder = Tables.Folder;
        ProbeboardManager.Instance.CreateProbeboardManager();
        EditorVisit.Offer(world);
        Debugger.DebuggerInitializer = new DebuggerInitializer();
        var (counts, crashes) = (Path.Combine(folder, "counts"), Path.Combine(folder, "crashes"));
        ForgetStranger();
        world.App.Quitting += ForgetStranger; // who has just deleted his account is one
        new CrashlyticsInitializer(new CrashFiles(crashes)).InitCrashlytics();
        Watchdog.Start(Path.Combine(crashes, "standstill.txt"));
        NativeInterface.Alerts = new Alerts();
        NativeInterface.Device = new DesktopExt(text => world.Copy(text), () => StageWindow.ScreenSize);
        MemoryReporter.StartReporting();
        Platform.SetBroadcast(world.Scenes.BroadcastMessage);
        Help.OnShowHelp = () => HelpPopup.Kind.Show(Question.All).Forget();
        _ = new HelpShiftManager();
        UmpHelper.SetUmpConsent(new LocalConsentForm());
        AdManager.Instance.SetMediationHelper(new LocalFilms());
        RewardVideoAds.Source = AdManager.Instance;
        LocalServers.Add("configuration", (_, _) => LocalServers.Text(Resources.Current.Text("remote.configuration") ?? ""));
        LocalServers.Add("time", ServerTime.AnswerByDevice);
        AddServers(folder);
        AddCounts(counts);
        SignInWay.Open();
        HeliosHelper.OnSessionExpired += () => SessionExpiredHelper.Show().Forget();
        CloudSave.Open(() => Director.Instance.IsDirectorInitialized);
        Platform.InitBAAS += () => HeliosHelper.InitAsync().Forget();
        MakersMail.Open();
        Module.AddModuleContext(PlatformContext.Instance);
        Module.AddModuleContext(ServerTime.Instance);
        Module.AddModuleContext(new RemoteConfiguration());
        Module.AddModuleContext(new ContentUpdate(folder));
        Module.AddModuleContext(new StoreUpdateContext());
        Module.AddModuleContext(SocialPlatformInstance.Instance);
        Module.AddModuleContext(AdManager.Instance);

        void ForgetStranger()
        {
            if (!Platform.IsShownTOSAgreed) Array.ForEach([counts, crashes], Forget);
        }
    }

    /// <summary>Players may have levels that others don't have, and keep them.</summary>
    private static void ChooseLevels()
    {
        UserUniqueIndex.Vid = Profile.VID;
        DataSetManager.Current = new(DataSetHandler.Load(Resources.Current), Preferences.Current, Profile.VID, isOldPlayer: Profile.InstallVersion != Platform.Version);
        Profile.SetPrefix("." + DataSetManager.Current.GetPostfix());
    }

    /// <summary>Beside the opening, so that the first level need not wait for them.</summary>
    private static void LoadScores()
    {
        EntityScoreManager.Load();
        MissionScoreManager.Load();
        ScoreVariableManager.Load();
    }

    /// <summary>Those that keep something for the player.</summary>
    private static void AddServers(string folder)
    {
        var shared = PlatformContext.ConfigurationTable.ServerFolder;
        var servers = shared.Length > 0 ? ServerFolder.Share(shared) : new(Path.Combine(folder, "servers"), isShared: false);
        LocalServers.Add("account", AccountServer.Make(servers).Answer);
        LocalServers.Add("gifts", GiftServer.Make(servers).Answer);
        LocalServers.Add("control", ControlServer.Make(servers));
        LocalServers.Add("updates", UpdateServer.Make(servers));
        Platform.InitBAAS += () => FirebaseInitializer.Init(new LocalMessaging(servers)).Forget();
        SocialPlatformInstance.Instance.SocialThirdPartyHelper = new LocalSocialHelper(servers) { MayShow = shared.Length > 0 ? SocialPopup.AskToShow : null };
        LocalServers.Add("saves", SaveServer.Make(servers).Answer);
        var database = new LocalDatabase(new(new FolderJournal(servers, "database")));
        DataSync.Current = new(database);
        AddRankings(database);
    }

    /// <summary>A crowd stands in for all who play at other places.</summary>
    private static void AddRankings(LocalDatabase database)
    {
        Rankings.Database = database;
        new RankingCrowd(database).Play().Forget();
    }

    /// <summary>Nobody has been asked yet what may be written down. What is there is of a player who has left for good.</summary>
    private static void Forget(string folder) => Guarded.Call(folder, static folder =>
    {
        if (Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
    });

    /// <summary>Those who are told what the player lets the game count. All of it can be read in files.</summary>
    private static void AddCounts(string folder)
    {
        AnalyticsHelper.AddSender(new ServiceSender(ANALYTICS_TYPE.APPSFLYER, new EventFile(folder, "appsflyer")));
        AnalyticsHelper.AddSender(new ServiceSender(ANALYTICS_TYPE.FIREBASE, new EventFile(folder, "firebase")) { MostLetters = 100 });
        AnalyticsHelper.AddSender(new AnalyticsFlechetSender(Path.Combine(folder, "waiting")));
        LocalServers.Add("counts", new LocalLogServer(new(folder, "game")).Answer);
    }

    public static void OpenLevel(int level)
    {
        Director.Instance.Initialize().Forget();
        Ways.ToLevel(level);
    }
}
