using VelModule.Thornback;
using VovUzorudid.Helios;
using VovUzorudid.Store;

namespace VovUzorudid.Mirrorleaf;

/// <summary>
/// Keeps the player's game with a server as well, so that it goes on wherever he signs in. Each device can play without the
/// server. Where two have gone different ways since they last met, he chooses.
/// </summary>
public static partial class MirrorleafHelper
{
    private const string None = "NONE";
    private const string DeviceIdKey = "DSH_DEVICE_ID";
    private const string LastUpdatedAtKey = "MIRRORLEAF_LAST_UPDATED_AT";

    /// <summary>Another game has come from the server. What is seen of the old one is out of date.</summary>
    public static event Action OnSuccessDataSync { add => Here.OnSuccessDataSync += value; remove => Here.OnSuccessDataSync -= value; }

    /// <summary>The server has refused what was played here. It stays on the device, and is sent again.</summary>
    public static event Action<UploadFailReason> OnFailUploadData { add => Here.OnFailUploadData += value; remove => Here.OnFailUploadData -= value; }

    /// <summary>What has followed a login is over, with what the player has chosen if he had to.</summary>
    public static event Action<SyncResult, ResolveDataConflictResult> OnCompleteDataSync
    {
        add => Here.OnCompleteDataSync += value;
        remove => Here.OnCompleteDataSync -= value;
    }

    /// <summary>Who has signed out plays for himself.</summary>
    public static bool IsAllowedDataSync => MirrorleafConfig.Config.UseAnonymousSync || HeliosHelper.IsSocialLoggedIn;

    /// <summary>The player has to choose between two games. Nothing should be offered to him before.</summary>
    public static bool HasQuestion => Here.HasQuestion;

    /// <summary>He was asked, and hasn't chosen.</summary>
    public static bool IsPutOff => Here.IsPutOff;

    /// <summary>The game as it is on this device now.</summary>
    public static KeptGame ClientGame => Collect(DataConverters);

    /// <summary>
    /// One for each installation, and in it for each run: whoever copies a player's folder copies its number too, and may then play
    /// with both.
    /// </summary>
    private static string DeviceId => $"{Preferences.Current.GetString(DeviceIdKey)}{Here.Run}";

    /// <summary>The server's stamp of what this device has from it or has given it.</summary>
    private static string LastUpdatedAt => Preferences.Current.GetString(LastUpdatedAtKey, None);

    /// <summary>The server's stamp of the game from which this one has gone on, perhaps without it.</summary>
    private static string Origin => LastUpdatedAt.Split(BeforeOrigin)[^1];

    private static bool IsReadyToSync => HeliosHelper.IsReady && DataConverters.All(converter => converter.IsReadyToSync);

    private static List<DataConverterBase> DataConverters => Here.DataConverters;

    private static State Here => GameLoop.Current.The<State>();

    /// <summary>From now on the server gets what changes.</summary>
    public static void Init()
    {
        if (!Preferences.Current.HasKey(DeviceIdKey))
        {
            Preferences.Current.SetString(DeviceIdKey, $"{Guid.NewGuid()}_DEVICEID");
            if (PlayerInfo.HighestAttemptedLevelIndex > 0) MarkAllUnsent(); // of an earlier version
            Preferences.Current.Save();
        }
        GameLoop.Current.App.Resumed += () => CatchUp().Forget();
        HeliosHelper.SetDuplicateLoginResolver(new DuplicateLoginResolver());
        HeliosHelper.OnCompleteSocialLogout += Diverge;
        LevelJournal.Current.Subject.SubscribeSubjects(new LevelWatch());
        Wallet.Saved += () => UploadClientData(UGD.Kind);
        Wallet.ItemChangedCallback += (item, _) =>
        {
            if (item.Id is not (Items.Heart or Items.Spin)) UploadClientData(UGD.Kind); // those come by themselves, wherever the player is
        };
    }

    /// <summary>No server has ever given it: whoever is told it tells all that he has.</summary>
    private static string MakeStrangeStamp() => Guid.NewGuid().ToString("N");

    private static KeptGame Collect(IEnumerable<DataConverterBase> converters) =>
        new(converters.SelectMany(converter => converter.GetAllClientDataIndices().Select(converter.LoadFromClient)));

    [ReceiveInterfaceMethod(ReceiveInterfaceLoadType.AfterAssembliesLoaded)]
    public static void SetDataConflictResolver(IDataConflictResolver resolver) => Here.DataConflictResolver = resolver;

    /// <summary>Something else that the player has goes with his game from now on. Add it before the account starts.</summary>
    [ReceiveInterfaceMethod(ReceiveInterfaceLoadType.AfterAssembliesLoaded)]
    public static void AddDataConverter(DataConverterBase dataConverter) => DataConverters.Add(dataConverter);

    private sealed class State
    {
        /// <summary>All loops go in this order.</summary>
        public List<DataConverterBase> DataConverters { get; } = [new ULDLConverter(), new UGDConverter()];

        public string Run { get; } = $"@{Guid.NewGuid():N}";

        public Action? OnSuccessDataSync { get; set; }
        public Action<UploadFailReason>? OnFailUploadData { get; set; }
        public Action<SyncResult, ResolveDataConflictResult>? OnCompleteDataSync { get; set; }
        public IDataConflictResolver? DataConflictResolver { get; set; }

        /// <summary>What the server has is what this device had at some time. Only then the device may add to it.</summary>
        public bool IsInStep { get; set; }

        public bool HasQuestion { get; set; }

        /// <summary>He isn't asked again by the way.</summary>
        public bool IsPutOff { get; set; }

        /// <summary>The server is being asked. All else waits for its turn: an older answer must not have the last word.</summary>
        public bool IsBusy { get; set; }

        public bool IsUploadPlanned { get; set; }

        /// <summary>How often something has changed since the start.</summary>
        public int Changes { get; set; }

        public async Task<T> InTurn<T>(Func<Task<T>> work)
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
