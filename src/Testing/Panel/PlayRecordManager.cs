namespace VelModule.Probeboard;

/// <summary>Writes a row of each level that a tester plays, from when he asks for it until he has enough.</summary>
public sealed class PlayRecordManager
{
    private const string DocumentKey = "playrecordergooglesheetid";

    private readonly DovudazPlayLogSender _sender;
    private SolverResultLogger? _table;

    /// <summary>Follows the levels from now on: a row also tells how often its level was tried before anybody asked for rows.</summary>
    public PlayRecordManager()
    {
        _sender = new(row => Write(row).Forget());
        LevelJournal.Current.Subject.SubscribeSubjects(_sender);
    }

    /// <summary>The document of its tables, by its id.</summary>
    public static string Document
    {
        get => Preferences.Current.GetString(DocumentKey, "records");
        set => Remember.Set(DocumentKey, value);
    }

    public static PlayRecordManager Instance => Singleton<PlayRecordManager>.Instance;

    public bool IsActive => _table is not null;

    /// <summary>How many rows this recording has.</summary>
    public int Rows { get; private set; }

    public int? LastLevel { get; private set; }

    public string SheetName { get; private set; } = "";

    /// <summary>Rows go below those that the sheet has.</summary>
    /// <returns>False: a sheet needs a name.</returns>
    public bool StartRecord(string sheetName)
    {
        if (string.IsNullOrWhiteSpace(sheetName)) return false;
        StopRecord();
        (SheetName, Rows, LastLevel) = (sheetName, 0, null);
        _table = new(Document, sheetName, new PlayRecordHeader());
        return true;
    }

    public void StopRecord()
    {
        _sender.Send();
        _table = null;
    }

    private async Task Write(PlayRecord row)
    {
        if (_table is not { } table || !await table.Add(row)) return;
        Rows++;
        LastLevel = row.LevelNum;
    }
}
