using System.Text;

namespace VelModule.GoogleSpreadSheet;

/// <summary>
/// Sheet stored as a CSV file. New rows are appended, so earlier rows stay intact if the program crashes. For all other changes a new file
/// is written, which then replaces the old one.
/// </summary>
internal sealed class SheetFile(string path)
{
    private (long Length, int Rows, int Last) _known; // cached numbers of rows, and of the last row that isn't empty; valid while the file has this length

    /// <summary>Number of the last row that isn't empty, from 1.</summary>
    public int LastRow
    {
        get
        {
            var length = new FileInfo(path).Length;
            if (length == _known.Length && length > 0) return _known.Last;
            length = Repair();
            var rows = Read();
            _known = (length, rows.Count, rows.FindLastIndex(row => row.Exists(cell => cell.Length > 0)) + 1);
            return _known.Last;
        }
    }

    public List<List<string>> Read() => Csv.Read(File.ReadAllText(path));

    /// <param name="row">From 1.</param>
    /// <param name="col">From 1.</param>
    /// <param name="cells">Cells by row and column.</param>
    public void Write(int row, int col, string?[][] cells)
    {
        _ = LastRow; // reads the file if necessary, and updates _known
        var gap = row - 1 - _known.Rows;
        if (gap >= 0 && col == 1) Append(string.Concat(Enumerable.Repeat("\n", gap)) + Csv.Print(cells), row - 1 + cells.Length);
        else Change(row, col, cells);
    }

    private void Append(string text, int rows)
    {
        using (var file = new FileStream(path, FileMode.Append)) file.Write(Encoding.UTF8.GetBytes(text));
        _known = (new FileInfo(path).Length, rows, rows);
    }

    private void Change(int row, int col, string?[][] cells)
    {
        var rows = Read();
        for (var y = 0; y < cells.Length; y++)
        {
            while (rows.Count < row + y) rows.Add([]);
            var line = rows[row + y - 1];
            while (line.Count < col - 1 + cells[y].Length) line.Add("");
            for (var x = 0; x < cells[y].Length; x++) line[col - 1 + x] = cells[y][x] ?? "";
        }

        Replace(Csv.Print(rows));
        _known = default;
    }

    /// <summary>Removes an incomplete row at the end, and adds a missing line break.</summary>
    private long Repair()
    {
        var text = File.ReadAllText(path);
        Csv.Read(text, out var end);
        if (end < text.Length || (end > 0 && text[end - 1] != '\n')) Replace(text[..end] + (end > 0 && text[end - 1] != '\n' ? "\n" : ""));
        return new FileInfo(path).Length;
    }

    private void Replace(string text)
    {
        File.WriteAllText(path + ".next", text);
        File.Move(path + ".next", path, overwrite: true);
    }
}
