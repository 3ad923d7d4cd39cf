namespace VelModule.Probeboard;

/// <summary>Writes a row of each level that a tester plays, from when he asks for it until he has enough.</summary>
public sealed class PlayRecordManager
{
    private const string DocumentKey = "playrecordergooglesheetid";

    private DovudazPlayLogSender? _sender;

    /// <summary>The document of its tables, by its id.</summary>
    public static string Document
    {
        get => Preferences.Current.GetString(DocumentKey, "records");
        set => Remember.Set(DocumentKey, value);
    }

    public static PlayRecordManager Instance => Singleton<PlayRecordManager>.Instance;

    public bool IsActive => _sender is not null;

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
        var table = new SolverResultLogger(Document, sheetName, new PlayRecordHeader());
        _sender = new(row => Write(table, row).Forget());
        LevelJournal.Current.Subject.SubscribeSubjects(_sender);
        return true;
    }

    public void StopRecord()
    {
        if (_sender is null) return;
        _sender.Send();
        LevelJournal.Current.Subject.UnsubscribeSubjects(_sender);
        _sender = null;
    }

    private async Task Write(SolverResultLogger table, PlayRecord row)
    {
        if (!await table.Add(row)) return;
        Rows++;
        LastLevel = row.LevelNum;
    }
}
