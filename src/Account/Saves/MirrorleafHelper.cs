using VelModule.Thornback;
using VovUzorudid.Helios;
using VovUzorudid.Store;

namespace VovUzorudid.Mirrorleaf;

/// <summary>
/// Saves the player's game on a server too, so that it continues on each device where the player signs in. Devices can be played offline. If two of
/// them have made progress since the last sync, the player chooses between the games.
/// </summary>
public static partial class MirrorleafHelper
{
    private const string None = "NONE";
    private const string DeviceIdKey = "DSH_DEVICE_ID";
    private const string LastUpdatedAtKey = "MIRRORLEAF_LAST_UPDATED_AT";

    /// <summary>Raised when a game from the server has replaced the local one. Everything on the screen is out of date.</summary>
    public static event Action OnSuccessDataSync { add => Here.OnSuccessDataSync += value; remove => Here.OnSuccessDataSync -= value; }

    /// <summary>Raised when the server rejects an upload. The game stays on this device and is sent again.</summary>
    public static event Action<UploadFailReason> OnFailUploadData { add => Here.OnFailUploadData += value; remove => Here.OnFailUploadData -= value; }

    /// <summary>Raised after the sync that follows a login, with the player's choice in case of a conflict.</summary>
    public static event Action<SyncResult, ResolveDataConflictResult> OnCompleteDataSync
    {
        add => Here.OnCompleteDataSync += value;
        remove => Here.OnCompleteDataSync -= value;
    }

    /// <summary>False for players who have signed out, unless the configuration allows anonymous syncs.</summary>
    public static bool IsAllowedDataSync => MirrorleafConfig.Config.UseAnonymousSync || HeliosHelper.IsSocialLoggedIn;

    /// <summary>The player has to choose between two games. No other popup should appear before that.</summary>
    public static bool HasConflict => Here.HasConflict;

    /// <summary>The player closed the question without choosing.</summary>
    public static bool IsConflictPostponed => Here.IsConflictPostponed;

    public static GameSnapshot ClientGame => Collect(DataConverters);

    /// <summary>
    /// Identifies this installation and this run. The ID of the run is needed because a player may copy the game's folder to
    /// another computer and play on both.
    /// </summary>
    private static string DeviceId => $"{Preferences.Current.GetString(DeviceIdKey)}{Here.Run}";

    /// <summary>The server's stamp of the last game that both sides had. <see cref="MarkDiverged"/> puts another stamp before it.</summary>
    private static string LastUpdatedAt => Preferences.Current.GetString(LastUpdatedAtKey, None);

    /// <summary>The server's stamp of the version that this game is based on, even if it has diverged since.</summary>
    private static string Origin => LastUpdatedAt.Split(BeforeOrigin)[^1];

    private static bool IsReadyToSync => HeliosHelper.IsReady && DataConverters.All(converter => converter.IsReadyToSync);

    private static List<DataConverterBase> DataConverters => Here.DataConverters;

    private static State Here => GameLoop.Current.GetSingleton<State>();

    /// <summary>Starts uploading all changes of the player's game.</summary>
    public static void Init()
    {
        if (!Preferences.Current.HasKey(DeviceIdKey))
        {
            Preferences.Current.SetString(DeviceIdKey, $"{Guid.NewGuid()}_DEVICEID");
            if (PlayerInfo.HighestAttemptedLevelIndex > 0) MarkAllUnsent(); // progress from a version that didn't sync yet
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
            if (item.Id is not (Items.Heart or Items.Spin)) UploadClientData(UGD.Kind); // these refill by themselves
        };
    }

    /// <summary>Creates a stamp that no server knows, so that the server always answers with its whole game.</summary>
    private static string MakeUnknownStamp() => Guid.NewGuid().ToString("N");

    private static GameSnapshot Collect(IEnumerable<DataConverterBase> converters) =>
        new(converters.SelectMany(converter => converter.GetAllClientDataIndices().Select(converter.LoadFromClient)));

    [ReceiveInterfaceMethod(ReceiveInterfaceLoadType.AfterAssembliesLoaded)]
    public static void SetDataConflictResolver(IDataConflictResolver resolver) => Here.DataConflictResolver = resolver;

    /// <summary>Adds a kind of data to the saved game. Has to be called before the login starts.</summary>
    [ReceiveInterfaceMethod(ReceiveInterfaceLoadType.AfterAssembliesLoaded)]
    public static void AddDataConverter(DataConverterBase dataConverter) => DataConverters.Add(dataConverter);

    private sealed class State
    {
        /// <summary>Parts are read and written in this order.</summary>
        public List<DataConverterBase> DataConverters { get; } = [new ULDLConverter(), new UGDConverter()];

        public string Run { get; } = $"@{Guid.NewGuid():N}";

        public Action? OnSuccessDataSync { get; set; }
        public Action<UploadFailReason>? OnFailUploadData { get; set; }
        public Action<SyncResult, ResolveDataConflictResult>? OnCompleteDataSync { get; set; }
        public IDataConflictResolver? DataConflictResolver { get; set; }

        /// <summary>The server's game is an earlier or equal state of this one. Only then may single parts be uploaded.</summary>
        public bool IsInSync { get; set; }

        public bool HasConflict { get; set; }

        /// <summary>The player closed the question without choosing. Background syncs don't ask again.</summary>
        public bool IsConflictPostponed { get; set; }

        /// <summary>A request is running. Others wait, so that an old answer never overwrites a newer one.</summary>
        public bool IsBusy { get; set; }

        public bool IsUploadPlanned { get; set; }

        /// <summary>Number of changes since the start of the game.</summary>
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
