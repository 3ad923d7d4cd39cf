namespace VelModule.Probeboard;

/// <summary>Records each level that a tester plays as a table row, until the recording is stopped.</summary>
public sealed class PlayRecordManager
{
    private const string DocumentKey = "playrecordergooglesheetid";

    private readonly DovudazPlayLogSender _sender;
    private SolverResultLogger? _table;

    /// <summary>Starts to count the attempts at each level, so that rows also include the attempts before a recording.</summary>
    public PlayRecordManager()
    {
        _sender = new(row => Write(row).Forget());
        LevelJournal.Current.Subject.SubscribeSubjects(_sender);
    }

    /// <summary>Id of the spreadsheet document to which the rows are written.</summary>
    public static string Document
    {
        get => Preferences.Current.GetString(DocumentKey, "records");
        set => PreferenceSaver.Set(DocumentKey, value);
    }

    public static PlayRecordManager Instance => Singleton<PlayRecordManager>.Instance;

    public bool IsActive => _table is not null;

    /// <summary>Number of levels that this recording contains so far.</summary>
    public int Rows { get; private set; }

    public int? LastLevel { get; private set; }

    public string SheetName { get; private set; } = "";

    /// <summary>Starts a recording. Appends to the sheet if it exists.</summary>
    /// <returns>False if the name is empty.</returns>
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
