using Coppermere.Storage;
using VelModule.Postwing;
using VelModule.Utility;
using VovUzorudid.Diagnostics;

namespace VelModule.DataSetManager;

/// <summary>
/// Determines which data set (variant of the levels) the player gets: the one that was selected manually, or else the one
/// assigned to this player. After an update of the game, players keep their set if the table's update option allows it.
/// </summary>
public sealed class DataSetManager
{
    private const string ManualSetKey = "DataSet_ManualSet";
    private const string LastSetKey = "LastDataSet";

    private readonly DataSetHandler _table;
    private readonly Preferences _preferences;
    private readonly string _userId;
    private DataSet _ownSet;

    public DataSetManager(DataSetHandler table, Preferences preferences, string userId, bool isOldPlayer)
    {
        _table = table;
        _preferences = preferences;
        _userId = userId;
        IsOldPlayer = isOldPlayer;
        _ownSet = isOldPlayer ? FindForReturningPlayer(userId) : FindForNewPlayer(userId);
        if (table.Find(ManualPostfix) is null) _preferences.SetString(ManualSetKey, ""); // the manually selected set no longer exists
        CurrentSet = Selected;
    }

    public static DataSetManager Current { get; set; } = new(DataSetHandler.Default, new(), "", false);

    /// <summary>Listeners for changes of the data set (<see cref="IDataSetChanged"/>).</summary>
    public SubjectManager Subject { get; } = new();

    /// <summary>The player has already played an earlier version of the game.</summary>
    public bool IsOldPlayer { get; }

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

    /// <summary>Name of the manually selected set, empty for none. Takes effect at the next <see cref="GetPostfix"/>.</summary>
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

    private DataSet Selected => _table.Find(ManualPostfix) ?? _ownSet;

    public DataSet GetCurrentSetInfo() => CurrentSet;

    /// <summary>Applies a change of the manual selection, and returns the name of the set to play.</summary>
    public string GetPostfix()
    {
        if (Selected != CurrentSet) Play(Selected);
        return CurrentSet.Postfix;
    }

    /// <summary>Assigns a data set to the player and switches to it. The next <see cref="GetPostfix"/> returns to a manually selected set, if any.</summary>
    public void SetDataSet(DataSet set)
    {
        _ownSet = set;
        Play(set);
    }

    private void Play(DataSet set)
    {
        CurrentSet = set;
        foreach (var listener in Subject.GetSubject<IDataSetChanged>().ToArray()) listener.OnDataSetChanged(set);
    }

    /// <summary>Does nothing if there is no set with this name.</summary>
    public void SetDataSet(string postfix)
    {
        if (_table.Find(postfix) is { } set) SetDataSet(set);
    }

    /// <summary>Switches to the set that the player would get as a new player.</summary>
    public void InitDataSet() => SetDataSet(FindForNewPlayer(_userId));

    private DataSet FindForReturningPlayer(string userId) => _table.UpdateOption switch
    {
        UpdateOption.MaintainDataSet => _table.Find(_preferences.GetString(LastSetKey)) ?? _table.Master,
        UpdateOption.MergeToMaster => _table.Master,
        _ => FindForNewPlayer(userId),
    };

    private DataSet FindForNewPlayer(string userId)
    {
        var total = Sets.Sum(set => set.Portion);
        if (total <= 0) return _table.Master;

        var bucket = UserUniqueIndex.GetUniqueIndex(userId, total);
        return Sets.First(set => (bucket -= set.Portion) < 0);
    }
}
