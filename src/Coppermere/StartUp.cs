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
/// Plugs the parts of the game into each other before the first page. The story of the start stands in <see cref="Run"/>, and its
/// order counts: what stands first is there for all that follows. Behind the first picture, <see cref="Director"/> tells the rest.
/// </summary>
/// <param name="world">Empty as yet.</param>
/// <param name="folder">The player's own.</param>
internal sealed class StartUp(World world, string folder)
{
    private readonly string _counts = Path.Combine(folder, "counts"), _crashes = Path.Combine(folder, "crashes");

    public void Run()
    {
        Debugger.OnRuntimeMethodLoad(() => world.Clock.Frame);
        HeliosHelper.CheckAccountDeletion();
        BringContent();
        PlanScenes();
        ForgetStranger();
        HearOfFaults();
        KnowTheMachine();
        OpenServers();
        CountWhatIsAllowed();
        OpenAccount();
        OpenAdverts();
        HandOutTools();
        AddServices();
    }

    private void BringContent()
    {
        GameContent.Open(world);
        ChooseLevels();
        Task.Run(LoadScores).Forget();
        GameContent.OpenSounds(world).Forget();
        TWSoundHelper.Apply();
    }

    /// <summary>Players may have levels that others don't have, and keep them.</summary>
    private static void ChooseLevels()
    {
        UserUniqueIndex.Vid = Profile.VID;
        DataSetManager.Current = new(
            DataSetHandler.Load(Resources.Current), Preferences.Current, Profile.VID, isOldPlayer: Profile.InstallVersion != Platform.Version);
        Profile.FollowLevelSet(DataSetManager.Current);
    }

    /// <summary>Beside the opening, so that the first level need not wait for them.</summary>
    private static void LoadScores()
    {
        EntityScoreManager.Load();
        MissionScoreManager.Load();
        ScoreVariableManager.Load();
    }

    private void PlanScenes()
    {
        GameParts.Register(world);
        GameScenes.Plan(world);
        HotKeyHelper.FollowScreens();
        Platform.SetBroadcast(world.Scenes.BroadcastMessage);
    }

    /// <summary>Nobody has been asked yet what may be written down. What is there is of a player who has left for good.</summary>
    private void ForgetStranger()
    {
        Forget();
        world.App.Quitting += Forget; // who has just deleted his account is one

        void Forget()
        {
            if (Platform.IsShownTOSAgreed) return;
            foreach (var written in new[] { _counts, _crashes }) Guarded.Call(written, Delete);
        }
    }

    private static void Delete(string folder)
    {
        if (Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
    }

    private void HearOfFaults()
    {
        Debugger.DebuggerInitializer = new DebuggerInitializer();
        new CrashlyticsInitializer(new CrashFiles(_crashes)).InitCrashlytics();
        Watchdog.Start(Path.Combine(_crashes, "standstill.txt"));
        MemoryReporter.StartReporting();
    }

    private void KnowTheMachine()
    {
        NativeInterface.Alerts = new Alerts();
        NativeInterface.Device = new DesktopExt(text => world.Copy(text), () => new(StageWindow.ScreenSize, StageWindow.ContentSize, StageWindow.ScreenDensity))
        {
            ShowAddress = address => Notices.PageAt(address).Show().Forget(),
        };
        if (Environment.ProcessPath is { } program)
            LinkOwner.Current = new(Path.Combine(Path.GetDirectoryName(folder)!, "applications"), [program, .. ThisProgram.FirstArguments]);
        LinkOwner.Current?.Set(LinkOwner.IsWished);
        Help.OnShowHelp = () => HelpPopup.Kind.Show(Question.All).Forget();
        _ = new HelpShiftManager(address => Notices.WriteTo(address).Show().Forget());
    }

    /// <summary>They answer inside the game. Most keep something for the player, in his folder or in one that computers share.</summary>
    private void OpenServers()
    {
        var shared = PlatformContext.ConfigurationTable.ServerFolder;
        var servers = shared.Length > 0 ? ServerFolder.Share(shared) : new(Path.Combine(folder, "servers"), isShared: false);
        CloudSave.StaysHere = shared.Length == 0;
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
        new RankingCrowd(database).Play().Forget(); // it stands in for all who play at other places
        SocialPlatformInstance.Instance.SocialThirdPartyHelper = new LocalSocialHelper(servers) { MayShow = shared.Length > 0 ? SocialPopup.AskToShow : null };
        Platform.InitBAAS += () => FirebaseInitializer.Init(new LocalMessaging(servers)).Forget();
    }

    private static void OpenAccount()
    {
        SignInWay.Open();
        HeliosHelper.OnSessionExpired += () => SessionExpiredHelper.Show().Forget();
        CloudSave.Open(() => Director.Instance.IsDirectorInitialized);
        Platform.InitBAAS += HeliosHelper.Init;
        MakersMail.Open();
    }

    private static void OpenAdverts()
    {
        UmpHelper.SetUmpConsent(new LocalConsentForm());
        AdManager.Instance.SetMediationHelper(new LocalFilms());
        RewardVideoAds.Source = AdManager.Instance;
    }

    /// <summary>Adds all who are told what the player lets the game count. All of it can be read in files.</summary>
    private void CountWhatIsAllowed()
    {
        AnalyticsHelper.AddSender(new ServiceSender(ANALYTICS_TYPE.APPSFLYER, new EventFile(_counts, "appsflyer")));
        AnalyticsHelper.AddSender(new ServiceSender(ANALYTICS_TYPE.FIREBASE, new EventFile(_counts, "firebase")) { MostLetters = 100 });
        AnalyticsHelper.AddSender(new AnalyticsFlechetSender(Path.Combine(_counts, "waiting")));
    }

    /// <summary>Gives tools to testers and designers. Players have no way to them.</summary>
    private void HandOutTools()
    {
        PoolRecordManager.Folder = Path.Combine(folder, "pool");
        LocalServers.Add("sheets", new LocalSheets(Tables.Folder).Answer);
        ScreenShotManager.Instance.DefaultPath = Path.Combine(Tables.Folder, "..", "GameScreenShot");
        ProbeboardManager.Instance.TablesFolder = Tables.Folder;
        ProbeboardManager.Instance.CreateProbeboardManager();
        EditorVisit.Offer(world);
    }

    /// <summary>They begin behind the first picture, one after another.</summary>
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

    /// <summary>Where the road has no such level, the map is as near as one gets.</summary>
    public static void OpenLevel(int level)
    {
        Director.Instance.Initialize().Forget();
        var last = ThemeInfo.Current.MaxLevel;
        if (level > 0 && level <= last)
        {
            Ways.ToLevel(level);
            return;
        }
        LogConsole.Write(LogKind.Warning, $"There is no level {level}: the road, as levels/ThemeInfo.json tells it, ends at {last}.");
        Ways.ToMap();
    }
}
