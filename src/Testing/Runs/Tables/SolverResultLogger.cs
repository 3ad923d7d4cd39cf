namespace VelModule.Probeboard;

/// <summary>A row of a table, or its heading.</summary>
public interface IBaseSheetData
{
    string?[] GetValue();
}

/// <summary>Writes rows below those that a sheet has already. A sheet that can't be prepared takes none, and says so.</summary>
public sealed class SolverResultLogger
{
    private readonly GoogleSheetManager _sheets;
    private readonly string _sheetName;
    private readonly Task<bool> _prepared;
    private int _nextRow;

    /// <param name="sheetId">The id of the document.</param>
    /// <param name="sheetName">Made if it isn't there.</param>
    /// <param name="header">Its first row.</param>
    public SolverResultLogger(string sheetId, string sheetName, IBaseSheetData header)
    {
        (_sheets, _sheetName) = (new(sheetId), sheetName);
        _prepared = Try(async () =>
        {
            if (!await _sheets.HasSheet(sheetName)) await _sheets.CreateSheet(sheetName);
            _nextRow = Math.Max(2, await _sheets.GetFirstEmptyRow(sheetName));
            await _sheets.SetRow(sheetName, 1, 1, header.GetValue());
        });
    }

    /// <returns>Whether they are written.</returns>
    public async Task<bool> Add(params IReadOnlyList<IBaseSheetData> rows)
    {
        if (!await _prepared || rows.Count == 0) return _prepared.Result;
        var row = _nextRow;
        _nextRow += rows.Count; // at once: others may come while these are on their way
        return await Try(() => _sheets.SetRange(_sheetName, row, 1, [.. rows.Select(data => data.GetValue())]));
    }

    private async Task<bool> Try(Func<Task> write)
    {
        try
        {
            await write();
            return true;
        }
        catch (HttpRequestException error)
        {
            Debugger.Error($"The sheet {_sheetName} can't be written: {error.Message}");
            return false;
        }
    }
}
