namespace VelModule.Probeboard;

/// <summary>Collects rows and writes them in blocks, to reduce the number of requests.</summary>
/// <param name="table">Null if no table is written.</param>
/// <param name="size">Minimum number of rows in a block. Only the last block may be smaller.</param>
internal sealed class RowBlocks(SolverResultLogger? table, int size)
{
    private readonly List<IBaseSheetData> _pending = [];

    /// <summary>All blocks that were complete so far have been written without an error.</summary>
    public bool IsAllWritten { get; private set; } = true;

    public async Task Add(IEnumerable<IBaseSheetData> rows)
    {
        _pending.AddRange(rows);
        if (_pending.Count >= size) await WritePending();
    }

    public async Task WritePending()
    {
        IBaseSheetData[] rows = [.. _pending];
        _pending.Clear();
        if (table is not null) IsAllWritten &= await table.Add(rows);
    }
}
