using Coppermere.Content;
using Tarnwick;
using VelModule.Core;
using VelModule.Thornback;
using VovUzorudid.Core;

namespace VelModule.ContentBundleManager;

/// <summary>Gives the game the newest levels that are here, and looks now and then whether there are newer ones.</summary>
/// <param name="folder">The player's own, for what is downloaded.</param>
[SendInterface(typeof(IModuleContext), order: 0)]
public sealed class ContentUpdate(string folder) : IModuleContext
{
    private const string Bucket = "gs://"; // begins the address of one
    private const string TestKey = "USE_TEST_LEVEL_DATA_KEY";

    private static readonly TimeSpan BetweenLooks = TimeSpan.FromHours(6);
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(3); // while nothing comes

    private readonly DateTimePreferences _lastLook = new("ASSET_BUNDLE_VERSION_CHECK_KEY", default);

    /// <summary>Testers get levels that players don't have yet, and look for them each time when the game starts. Afterwards they have none of them.</summary>
    public static bool UseTestLevelData
    {
        get => Preferences.Current.GetInt(TestKey) != 0;
        set
        {
            Remember.Set(TestKey, value);
            if (!value) GameLoop.Current.The<State>().Bundles?.RemoveCache();
        }
    }

    /// <summary>How much has come of what is downloaded, or was since the game started. Null for nothing.</summary>
    public static DownloadInfo? Progress
    {
        get => GameLoop.Current.The<State>().Progress;
        private set => GameLoop.Current.The<State>().Progress = value;
    }

    private bool IsDue => UseTestLevelData || (DateTime.UtcNow - _lastLook.Get()).Duration() > BetweenLooks;

    /// <param name="place">A folder, an address on the internet, or nothing.</param>
    public static IStorage StorageOf(string place) =>
        place.Length == 0 ? new DummyStorage()
        : place.StartsWith(Bucket, StringComparison.OrdinalIgnoreCase) ? new FirebaseStorage(place[Bucket.Length..])
        : place.StartsWith("https://", StringComparison.OrdinalIgnoreCase) ? new WebStorage(place)
        : new FolderStorage(place);

    public void Initialize()
    {
        var database = ConfigurationTable.Current.ContentDatabase;
        var bundles = new ContentBundleHelper(Resources.Current, folder, new(Platform.Version))
        {
            Database = database.Length > 0 ? new FirebaseDatabase(StorageOf(database)) : null,
        };
        Resources.Current = bundles.InitializeOffline();
        GameLoop.Current.The<State>().Bundles = bundles;
        if (IsDue) Update(bundles, StorageOf(ConfigurationTable.Current.ContentFolder)).Forget();
    }

    private async Task Update(ContentBundleHelper bundles, IStorage storage)
    {
        // Without a network, the next start looks again.
        if (await bundles.InitializeAsync(storage, UseTestLevelData, progress => Progress = progress, Patience) is not { } renewed) return;
        _lastLook.Set(DateTime.UtcNow);
        if (renewed.Count > 0) Resources.Current = bundles.InitializeOffline();
    }

    private sealed class State
    {
        public ContentBundleHelper? Bundles { get; set; }

        public DownloadInfo? Progress { get; set; }
    }
}
