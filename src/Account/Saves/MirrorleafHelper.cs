using VelModule.Thornback;
using VovUzorudid.Helios;
using VovUzorudid.Store;

namespace VovUzorudid.Mirrorleaf;

/// <summary>
/// Keeps a copy of the player's game on a server, so that it continues on each device where the player signs in. Players can also play offline. If
/// two devices have both made progress since their last sync, the player chooses between their games.
/// </summary>
public static partial class MirrorleafHelper
{
    private const string None = "NONE";
    private const string DeviceIdKey = "DSH_DEVICE_ID";
    private const string LastUpdatedAtKey = "MIRRORLEAF_LAST_UPDATED_AT";

    /// <summary>Raised when another game has replaced the one on this device. Everything on the screen is out of date.</summary>
    public static event Action OnSuccessDataSync { add => Current.OnSuccessDataSync += value; remove => Current.OnSuccessDataSync -= value; }

    /// <summary>Raised when the server rejects an upload. The game stays on this device and is uploaded again later.</summary>
    public static event Action<UploadFailReason> OnFailUploadData { add => Current.OnFailUploadData += value; remove => Current.OnFailUploadData -= value; }

    /// <summary>Raised after the sync that follows a login. The second value tells which game was chosen if the two differed.</summary>
    public static event Action<SyncResult, ResolveDataConflictResult> OnCompleteDataSync
    {
        add => Current.OnCompleteDataSync += value;
        remove => Current.OnCompleteDataSync -= value;
    }

    /// <summary>The player is signed in, or the configuration allows syncs without a sign-in.</summary>
    public static bool IsAllowedDataSync => MirrorleafConfig.Config.UseAnonymousSync || HeliosHelper.IsSocialLoggedIn;

    /// <summary>The player has to choose between two games. No other popup should appear before this choice.</summary>
    public static bool HasConflict => Current.HasConflict;

    /// <summary>The player was asked which of two games to keep, and has closed this question without choosing.</summary>
    public static bool IsConflictPostponed => Current.IsConflictPostponed;

    /// <summary>The current game on this device.</summary>
    public static GameSnapshot ClientGame => Collect(DataConverters);

    /// <summary>
    /// Identifies this device and this run of the game on the server. The ID of the run is needed because a player may copy their data folder to
    /// another computer and play on both.
    /// </summary>
    private static string DeviceId => $"{Preferences.Current.GetString(DeviceIdKey)}{Current.Run}";

    /// <summary>Stamp of the last version that both the server and this device had. <see cref="MarkDiverged"/> puts another stamp before it.</summary>
    private static string LastUpdatedAt => Preferences.Current.GetString(LastUpdatedAtKey, None);

    /// <summary>Stamp of the server's version that the game on this device is based on, even if the two have diverged since.</summary>
    private static string Origin => LastUpdatedAt.Split(BeforeOrigin)[^1];

    private static bool IsReadyToSync => HeliosHelper.IsReady && DataConverters.All(converter => converter.IsReadyToSync);

    private static List<DataConverterBase> DataConverters => Current.DataConverters;

    private static State Current => GameLoop.Current.GetSingleton<State>();

    /// <summary>Starts to upload changes of levels and items, and to sync the game after each pause.</summary>
    public static void Init()
    {
        if (!Preferences.Current.HasKey(DeviceIdKey))
        {
            Preferences.Current.SetString(DeviceIdKey, $"{Guid.NewGuid()}_DEVICEID");
            if (PlayerInfo.HighestAttemptedLevelIndex > 0) MarkAllUnsent(); // the progress is from a version that didn't sync, so everything has to be uploaded
            Preferences.Current.Save();
        }
        GameLoop.Current.App.Resumed += () => CatchUp().Forget();
        RetryUploads().Forget();
        HeliosHelper.SetDuplicateLoginResolver(new DuplicateLoginResolver());
        HeliosHelper.OnCompleteSocialLogout += MarkDiverged;
        LevelJournal.Current.Subject.SubscribeSubjects(new LevelUploader());
        Wallet.Saved += () => UploadClientData(UGD.Kind);
        Wallet.ItemChangedCallback += (item, _) =>
        {
            if (item.Id is not (Items.Heart or Items.Spin)) UploadClientData(UGD.Kind); // lives and spins refill by themselves, so no upload is needed
        };
    }

    /// <summary>Creates a version stamp that no server knows, so that the server always answers with its whole game.</summary>
    private static string MakeUnknownStamp() => Guid.NewGuid().ToString("N");

    private static GameSnapshot Collect(IEnumerable<DataConverterBase> converters) =>
        new(converters.SelectMany(converter => converter.GetAllClientDataIndices().Select(converter.LoadFromClient)));

    [ReceiveInterfaceMethod(ReceiveInterfaceLoadType.AfterAssembliesLoaded)]
    public static void SetDataConflictResolver(IDataConflictResolver resolver) => Current.DataConflictResolver = resolver;

    /// <summary>Adds a kind of data to the saved game. Has to be called before the login starts.</summary>
    [ReceiveInterfaceMethod(ReceiveInterfaceLoadType.AfterAssembliesLoaded)]
    public static void AddDataConverter(DataConverterBase dataConverter) => DataConverters.Add(dataConverter);

    private sealed class State
    {
        /// <summary>The parts of a game are uploaded in this order. The server may return them in another order.</summary>
        public List<DataConverterBase> DataConverters { get; } = [new ULDLConverter(), new UGDConverter()];

        public string Run { get; } = $"@{Guid.NewGuid():N}";

        public Action? OnSuccessDataSync { get; set; }
        public Action<UploadFailReason>? OnFailUploadData { get; set; }
        public Action<SyncResult, ResolveDataConflictResult>? OnCompleteDataSync { get; set; }
        public IDataConflictResolver? DataConflictResolver { get; set; }

        /// <summary>The server has this device's game, or an earlier state of it. Only then may single parts be uploaded.</summary>
        public bool IsInSync { get; set; }

        public bool HasConflict { get; set; }

        /// <summary>The player was asked which game to keep, and closed the question without choosing. Background syncs don't ask again.</summary>
        public bool IsConflictPostponed { get; set; }

        /// <summary>A sync or upload is running. Other syncs and uploads wait, so that an old response never overwrites a newer one.</summary>
        public bool IsBusy { get; set; }

        public bool IsUploadPlanned { get; set; }

        /// <summary>Number of changes to the game on this device since the program started.</summary>
        public int Changes { get; set; }

        public async Task<T> RunExclusively<T>(Func<Task<T>> work)
        {
            while (IsBusy) await GameLoop.Current.Waits.Until(() => !IsBusy);
            IsBusy = true;
            try
            {
                return await work();
            }
            finally
            {
                IsBusy = false;
            }
        }
    }
}
