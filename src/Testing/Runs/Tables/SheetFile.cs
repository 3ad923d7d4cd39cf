using System.Text;

namespace VelModule.GoogleSpreadSheet;

/// <summary>
/// One sheet, kept as a file. New rows are written behind the others at once: whatever happens then, those before are safe. Everything else
/// takes the place of the whole file when it is safe itself.
/// </summary>
internal sealed class SheetFile(string path)
{
    private (long Length, int Rows, int Last) _known; // as long as nobody else writes

    /// <summary>The last one that holds anything, from 1.</summary>
    public int LastRow
    {
        get
        {
            var length = new FileInfo(path).Length;
            if (length == _known.Length && length > 0) return _known.Last;
            length = Mend();
            var rows = Read();
            _known = (length, rows.Count, rows.FindLastIndex(row => row.Exists(cell => cell.Length > 0)) + 1);
            return _known.Last;
        }
    }

    public List<List<string>> Read() => Csv.Read(File.ReadAllText(path));

    /// <param name="row">From 1.</param>
    /// <param name="col">From 1.</param>
    /// <param name="cells">Rows first.</param>
    public void Write(int row, int col, string?[][] cells)
    {
        _ = LastRow;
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

    /// <summary>Takes away half a row at the end, and ends the last one.</summary>
    private long Mend()
    {
        var text = File.ReadAllText(path);
        Csv.Read(text, out var whole);
        if (whole < text.Length || (whole > 0 && text[whole - 1] != '\n')) Replace(text[..whole] + (whole > 0 && text[whole - 1] != '\n' ? "\n" : ""));
        return new FileInfo(path).Length;
    }

    private void Replace(string text)
    {
        File.WriteAllText(path + ".next", text);
        File.Move(path + ".next", path, overwrite: true);
    }
}
