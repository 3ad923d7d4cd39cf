namespace VelModule.Probeboard;

/// <summary>Row of a table, or its column titles.</summary>
public interface IBaseSheetData
{
    string?[] GetValue();
}

/// <summary>Appends rows to a sheet. If the sheet can't be created, all rows are rejected.</summary>
public sealed class SolverResultLogger
{
    private readonly GoogleSheetManager _sheets;
    private readonly string _sheetName;
    private readonly Task<bool> _prepared;
    private int _nextRow;

    /// <param name="sheetId">Id of the document.</param>
    /// <param name="sheetName">Name of the sheet. It is created if missing.</param>
    /// <param name="header">Column titles for the first row.</param>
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

    /// <returns>Whether the rows were written.</returns>
    public async Task<bool> Add(params IReadOnlyList<IBaseSheetData> rows)
    {
        if (!await _prepared || rows.Count == 0) return _prepared.Result;
        var row = _nextRow;
        _nextRow += rows.Count; // the next row must be set before the request to the sheet, because more rows may be added while it runs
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
            Debugger.Error($"Cannot write to the sheet {_sheetName}: {error.Message}");
            return false;
        }
    }
}
