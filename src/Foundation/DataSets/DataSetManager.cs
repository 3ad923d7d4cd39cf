using Coppermere.Storage;
using VelModule.Postwing;
using VelModule.Utility;
using VovUzorudid.Diagnostics;

namespace VelModule.DataSetManager;

/// <summary>
/// Decides which data set the player plays: the one chosen by hand, or else the player's own, which a returning player
/// keeps as far as the table's update option allows.
/// </summary>
public sealed class DataSetManager
{
    private const string ManualSetKey = "DataSet_ManualSet";
    private const string LastSetKey = "LastDataSet";

    private readonly DataSetHandler _table;
    private readonly Preferences _preferences;
    private readonly string _userId;
    private DataSet _own;

    public DataSetManager(DataSetHandler table, Preferences preferences, string userId, bool isOldPlayer)
    {
        _table = table;
        _preferences = preferences;
        _userId = userId;
        IsOldPlayer = isOldPlayer;
        _own = isOldPlayer ? OfReturningPlayer(userId) : OfBucket(userId);
        if (table.Find(ManualPostfix) is null) _preferences.SetString(ManualSetKey, ""); // its set is gone
        CurrentSet = Chosen;
    }

    /// <summary>The one of the running game.</summary>
    public static DataSetManager Current { get; set; } = new(DataSetHandler.Default, new(), "", false);

    /// <summary>Hears of changes of the set through <see cref="IDataSetChanged"/>.</summary>
    public SubjectManager Subject { get; } = new();

    /// <summary>He came with an earlier version of the game.</summary>
    public bool IsOldPlayer { get; }

    /// <summary>The set of the last time, until one is chosen.</summary>
    public string LastDataSet => _preferences.GetString(LastSetKey, DataSetHandler.MasterSetName);

    public IReadOnlyList<DataSet> Sets => _table.DataSets;

    public IEnumerable<string> Postfixes => Sets.Select(set => set.Postfix);

    public DataSet CurrentSet
    {
        get;
        private set
        {
            field = value;
            _preferences.SetString(LastSetKey, value.Postfix);
        }
    }

    /// <summary>The set chosen by hand, empty for none. <see cref="GetPostfix"/> brings it into force.</summary>
    public string ManualPostfix
    {
        get => _preferences.GetString(ManualSetKey);
        set
        {
            var known = _table.Find(value) is not null;
            if (!known && !string.IsNullOrWhiteSpace(value)) Debugger.Info($"There is no data set {value}.");
            _preferences.SetString(ManualSetKey, known ? value : "");
        }
    }

    private DataSet Chosen => _table.Find(ManualPostfix) ?? _own;

    public DataSet GetCurrentSetInfo() => CurrentSet;

    /// <summary>The name of the set whose levels are to be played from now on.</summary>
    public string GetPostfix()
    {
        if (Chosen != CurrentSet) Play(Chosen);
        return CurrentSet.Postfix;
    }

    /// <summary>From now on it is the player's own. One chosen by hand still comes first.</summary>
    public void SetDataSet(DataSet set)
    {
        _own = set;
        Play(set);
    }

    private void Play(DataSet set)
    {
        CurrentSet = set;
        foreach (var listener in Subject.GetSubject<IDataSetChanged>().ToArray()) listener.OnDataSetChanged(set);
    }

    /// <summary>Where no set has that name, nothing happens.</summary>
    public void SetDataSet(string postfix)
    {
        if (_table.Find(postfix) is { } set) SetDataSet(set);
    }

    /// <summary>The set that a new player would have.</summary>
    public void InitDataSet() => SetDataSet(OfBucket(_userId));

    private DataSet OfReturningPlayer(string userId) => _table.UpdateOption switch
    {
        UpdateOption.MaintainDataSet => _table.Find(_preferences.GetString(LastSetKey)) ?? _table.Master,
        UpdateOption.MergeToMaster => _table.Master,
        _ => OfBucket(userId),
    };

    private DataSet OfBucket(string userId)
    {
        var total = Sets.Sum(set => set.Portion);
        if (total <= 0) return _table.Master;

        var left = UserUniqueIndex.GetUniqueIndex(userId, total);
        return Sets.First(set => (left -= set.Portion) < 0);
    }
}
