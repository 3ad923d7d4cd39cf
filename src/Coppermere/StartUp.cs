using Coppermere.Account;
using Coppermere.Content;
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
using VovUzorudid.Core;
using VovUzorudid.DeepLink;
using VovUzorudid.Diagnostics;
using VovUzorudid.Helios;
using VovUzorudid.Mirrorleaf;
using VovUzorudid.Social;
using VovUzorudid.Ump;

namespace Coppermere;

/// <summary>
/// Connects the parts of the game before the first page. <see cref="Run"/> lists the steps. Each step may depend on those before it.
/// After the first frame, <see cref="Director"/> starts the services.
/// </summary>
/// <param name="world">The window's world, which is still empty.</param>
/// <param name="folder">The player's data folder.</param>
internal sealed class StartUp(World world, string folder)
{
    private readonly string _counts = Path.Combine(folder, "counts"), _crashes = Path.Combine(folder, "crashes");

    public void Run()
    {
        Debugger.OnRuntimeMethodLoad(() => world.Clock.Frame);
        HeliosHelper.CheckAccountDeletion();
        LoadContent();
        RegisterScenes();
        DeleteOldRecords();
        SetUpCrashReports();
        SetUpPlatform();
        StartServers();
        SetUpAnalytics();
        OpenAccount();
        OpenAds();
        SetUpTestTools();
        AddServices();
    }

    private void LoadContent()
    {
        GameContent.Open(world);
        ChooseLevels();
        Task.Run(LoadScores).Forget();
        GameContent.OpenSounds(world).Forget();
        TWSoundHelper.Apply();
    }

    /// <summary>Chooses the set of levels. Sets can differ between players, and each player keeps theirs.</summary>
    private static void ChooseLevels()
    {
        UserUniqueIndex.Vid = Profile.VID;
        DataSetManager.Current = new(
            DataSetHandler.Load(Resources.Current), Preferences.Current, Profile.VID, isOldPlayer: Profile.InstallVersion != Platform.Version);
        Profile.FollowLevelSet(DataSetManager.Current);
    }

    /// <summary>Loads how many points pieces and goals are worth. Runs in the background, so that the first level doesn't have to wait for it.</summary>
    private static void LoadScores()
    {
        EntityScoreManager.Load();
        MissionScoreManager.Load();
        ScoreVariableManager.Load();
    }

    private void RegisterScenes()
    {
        GameParts.Register(world);
        GameScenes.Register(world);
        HotKeyHelper.FollowScreens();
        Platform.SetBroadcast(world.Scenes.BroadcastMessage);
    }

    /// <summary>
    /// Deletes analytics and crash files if no answer to the question about data collection is stored. They belong to a player who
    /// has deleted their data.
    /// </summary>
    private void DeleteOldRecords()
    {
        DeleteUnlessAnswered();
        world.App.Quitting += DeleteUnlessAnswered; // deletes again when the game ends, because the player may have deleted the account

        void DeleteUnlessAnswered()
        {
            if (!Platform.IsTOSUnanswered) return;
            foreach (var directory in new[] { _counts, _crashes }) Guarded.Call(directory, Delete);
        }
    }

    private static void Delete(string folder)
    {
        if (Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
    }

    private void SetUpCrashReports()
    {
        Debugger.DebuggerInitializer = new DebuggerInitializer();
        new CrashlyticsInitializer(new CrashFiles(_crashes)).InitCrashlytics();
        Watchdog.Start(Path.Combine(_crashes, "standstill.txt"));
        MemoryReporter.StartReporting();
    }

    private void SetUpPlatform()
    {
        NativeInterface.Alerts = new Alerts();
        NativeInterface.Device = new DesktopExt(text => world.Copy(text), () => new(StageWindow.ScreenSize, StageWindow.ContentSize, StageWindow.ScreenDensity))
        {
            ShowAddress = address => Notices.PageAt(address).Show().Forget(),
        };
        if (Environment.ProcessPath is { } program)
            LinkRegistration.Current = new(Path.Combine(Path.GetDirectoryName(folder)!, "applications"), [program, .. ThisProgram.FirstArguments]);
        LinkRegistration.Current?.Set(LinkRegistration.IsEnabled);
        Help.OnShowHelp = () => HelpPopup.Kind.Show(Question.All).Forget();
        _ = new HelpShiftManager(address => Notices.WriteTo(address).Show().Forget());
    }

    /// <summary>Starts the servers inside the game. Most of them store data in the player's folder, or in a folder that several computers share.</summary>
    private void StartServers()
    {
        var shared = PlatformContext.ConfigurationTable.ServerFolder;
        var servers = shared.Length > 0 ? ServerFolder.Share(shared) : new(Path.Combine(folder, "servers"), isShared: false);
        CloudSave.IsLocalOnly = shared.Length == 0;
        var database = new LocalDatabase(new(new FolderJournal(servers, "database")));
        LocalServers.Add("configuration", (_, _) => LocalServers.Text(Resources.Current.Text("remote.configuration") ?? ""));
        LocalServers.Add("time", ServerTime.AnswerByDevice);
        LocalServers.Add("account", AccountServer.Make(servers).Answer);
        LocalServers.Add("saves", SaveServer.Make(servers).Answer);
        LocalServers.Add("gifts", GiftServer.Make(servers).Answer);
        LocalServers.Add("control", ControlServer.Make(servers));
        LocalServers.Add("updates", UpdateServer.Make(servers));
        LocalServers.Add("opinions", OpinionServer.Make(servers).Answer);
        LocalServers.Add("counts", new LocalLogServer(new(_counts, "game")).Answer);
        DataSync.Current = new(database);
        Rankings.Database = database;
        new RankingCrowd(database).Play().Forget(); // simulates other players in the rankings
        SocialPlatformInstance.Instance.SocialThirdPartyHelper = new LocalSocialHelper(servers)
        {
            AskForConsent = shared.Length > 0 ? SocialPopup.AskToShow : null,
        };
        Platform.InitBAAS += () => FirebaseInitializer.Init(new LocalMessaging(servers)).Forget();
    }

    private static void OpenAccount()
    {
        SignInProvider.Open();
        HeliosHelper.OnSessionExpired += () => SessionExpiredHelper.Show().Forget();
        CloudSave.Open(() => Director.Instance.IsDirectorInitialized);
        Platform.InitBAAS += HeliosHelper.Init;
        MakersMail.Open();
    }

    private static void OpenAds()
    {
        UmpHelper.SetUmpConsent(new LocalConsentForm());
        AdManager.Instance.SetMediationHelper(new LocalVideoAds());
        RewardVideoAds.Source = AdManager.Instance;
    }

    /// <summary>Adds the receivers of analytics. They write text files, and only what the player has allowed.</summary>
    private void SetUpAnalytics()
    {
        AnalyticsHelper.AddSender(new ServiceSender(ANALYTICS_TYPE.APPSFLYER, new EventFile(_counts, "appsflyer")));
        AnalyticsHelper.AddSender(new ServiceSender(ANALYTICS_TYPE.FIREBASE, new EventFile(_counts, "firebase")) { MaxTextLength = 100 });
        AnalyticsHelper.AddSender(new AnalyticsFlechetSender(Path.Combine(_counts, "waiting")));
    }

    /// <summary>Sets up the tools for testers and designers. Players can't reach them.</summary>
    private void SetUpTestTools()
    {
        PoolRecordManager.Folder = Path.Combine(folder, "pool");
        LocalServers.Add("sheets", new LocalSheets(Tables.Folder).Answer);
        ScreenShotManager.Instance.DefaultPath = Path.Combine(Tables.Folder, "..", "GameScreenShot");
        ProbeboardManager.Instance.TablesFolder = Tables.Folder;
        ProbeboardManager.Instance.CreateProbeboardManager();
        EditorVisit.Offer(world);
    }

    /// <summary>Adds the services that start after the first frame, one after another in this order.</summary>
    private void AddServices() => Array.ForEach<IModuleContext>(
    [
        PlatformContext.Instance,
        ServerTime.Instance,
        new RemoteConfiguration(),
        new ContentUpdate(folder),
        new StoreUpdateContext(),
        SocialPlatformInstance.Instance,
        AdManager.Instance,
    ], Module.AddModuleContext);

    /// <summary>Opens a level, or the map if the level doesn't exist.</summary>
    public static void OpenLevel(int level)
    {
        Director.Instance.Initialize().Forget();
        var last = ThemeInfo.Current.MaxLevel;
        if (level > 0 && level <= last)
        {
            Navigation.OpenLevel(level);
            return;
        }
        LogConsole.Write(LogKind.Warning, $"There is no level {level}. The last one in levels/ThemeInfo.json is {last}.");
        Navigation.ReturnToMap();
    }
}
