using Coppermere.Content;
using Tarnwick;
using VelModule.Core;
using VelModule.Thornback;
using VovUzorudid.Core;

namespace VelModule.ContentBundleManager;

/// <summary>Loads the newest levels from the disk. Checks the server for newer ones when the game starts, but at most every six hours.</summary>
/// <param name="folder">The player's folder for downloads.</param>
[SendInterface(typeof(IModuleContext), order: 0)]
public sealed class ContentUpdate(string folder) : IModuleContext
{
    private const string BucketScheme = "gs://"; // URL scheme of a storage bucket
    private const string TestKey = "USE_TEST_LEVEL_DATA_KEY";
    private const string LastCheckKey = "ASSET_BUNDLE_VERSION_CHECK_KEY";

    private static readonly TimeSpan CheckInterval = TimeSpan.FromHours(6);
    private static readonly TimeSpan Timeout = TimeSpan.FromSeconds(3); // longest time without data from the server

    private readonly DateTimePreferences _lastCheck = new(LastCheckKey, default);

    /// <summary>
    /// Testers get levels that players don't have yet, and the game checks for them at every start. Switching it off deletes all downloaded
    /// levels, and the next start downloads the newest ones for players.
    /// </summary>
    public static bool UseTestLevelData
    {
        get => Preferences.Current.GetInt(TestKey) != 0;
        set
        {
            PreferenceSaver.Set(TestKey, value);
            if (value) return;
            GameLoop.Current.GetSingleton<State>().Bundles?.RemoveCache();
            Preferences.Current.DeleteKey(LastCheckKey);
        }
    }

    /// <summary>Progress of the current download, or of the last one since the game started. Null if there was none.</summary>
    public static DownloadInfo? Progress
    {
        get => GameLoop.Current.GetSingleton<State>().Progress;
        private set => GameLoop.Current.GetSingleton<State>().Progress = value;
    }

    private bool IsDue => UseTestLevelData || (DateTime.UtcNow - _lastCheck.Get()).Duration() > CheckInterval;

    /// <param name="location">A folder, an "https://" address or a Firebase bucket ("gs://"). Empty for no storage.</param>
    public static IStorage StorageOf(string location) =>
        location.Length == 0 ? new DummyStorage()
        : location.StartsWith(BucketScheme, StringComparison.OrdinalIgnoreCase) ? new FirebaseStorage(location[BucketScheme.Length..])
        : location.StartsWith("https://", StringComparison.OrdinalIgnoreCase) ? new WebStorage(location)
        : new FolderStorage(location);

    public void Initialize()
    {
        var database = ConfigurationTable.Current.ContentDatabase;
        var bundles = new ContentBundleHelper(Resources.Current, folder, new(Platform.Version))
        {
            Database = database.Length > 0 ? new FirebaseDatabase(StorageOf(database)) : null,
        };
        Resources.Current = bundles.InitializeOffline();
        GameLoop.Current.GetSingleton<State>().Bundles = bundles;
        if (IsDue) Update(bundles, StorageOf(ConfigurationTable.Current.ContentFolder)).Forget();
    }

    private async Task Update(ContentBundleHelper bundles, IStorage storage)
    {
        // Null means that the update failed, for example without a network. The next start of the game tries again.
        if (await bundles.InitializeAsync(storage, UseTestLevelData, progress => Progress = progress, Timeout) is not { } updated) return;
        _lastCheck.Set(DateTime.UtcNow);
        if (updated.Count > 0) Resources.Current = bundles.InitializeOffline();
    }

    private sealed class State
    {
        public ContentBundleHelper? Bundles { get; set; }

        public DownloadInfo? Progress { get; set; }
    }
}
