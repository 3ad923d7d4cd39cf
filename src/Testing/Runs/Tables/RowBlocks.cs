namespace VelModule.Probeboard;

/// <summary>Writes rows in blocks: a long series then asks the table less often.</summary>
/// <param name="table">Null: none is wanted.</param>
/// <param name="size">How many rows a block has at least. What is left at the end is one too.</param>
internal sealed class RowBlocks(SolverResultLogger? table, int size)
{
    private readonly List<IBaseSheetData> _waiting = [];

    /// <summary>So far nothing was lost.</summary>
    public bool IsWell { get; private set; } = true;

    public async Task Add(IEnumerable<IBaseSheetData> rows)
    {
        _waiting.AddRange(rows);
        if (_waiting.Count >= size) await Finish();
    }

    public async Task Finish()
    {
        IBaseSheetData[] rows = [.. _waiting];
        _waiting.Clear();
        if (table is not null) IsWell &= await table.Add(rows);
    }
}
