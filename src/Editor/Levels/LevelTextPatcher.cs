namespace Custom;

/// <summary>
/// Changes the text of a level and leaves everything else exactly as it was written: comments, order of lines and
/// formatting.
/// </summary>
internal static class LevelTextPatcher
{
    /// <param name="written">The level as it was written by hand.</param>
    /// <param name="before">The same level, as the editor prints it.</param>
    /// <param name="after">The changed level, as the editor prints it.</param>
    /// <returns>The changed level in the style of the handwritten one.</returns>
    public static string Change(string written, string before, string after)
    {
        var (own, old, now) = (Sheet.Read(written), Sheet.Read(before), Sheet.Read(after));
        List<Line> lines = [];
        foreach (var line in own.Lines)
        {
            var next = now.Find(line.Key);
            if (line.Key is null || next == old.Find(line.Key)) lines.Add(line);
            else if (next is not null) lines.Add(line with { Text = next });
            else if (line.Word == "symbol" && Uses(after, line)) lines.Add(line);
        }

        foreach (var line in now.Lines.OrderBy(line => line.Word == "symbol")) // symbols last, when all lines that can use them are there
            if (line.Key is not null && own.Find(line.Key) is null && old.Find(line.Key) != line.Text) lines.Insert(PlaceFor(line), line);

        var grids = now.Grids.Select(grid => $"{grid.Key}\n{Draw(own.Grid(grid.Key), old.Grid(grid.Key), grid.Value)}\n");
        return string.Concat(lines.Select(line => line.Text + "\n")) + string.Join('\n', grids);

        static bool Uses(string text, Line symbol) => text.Contains(symbol.Key![(symbol.Word.Length + 1)..], StringComparison.Ordinal);

        // Next to similar lines. Symbols come before the lines that use them, and before the comments on these lines.
        int PlaceFor(Line line)
        {
            var like = lines.FindLastIndex(other => other.Word == line.Word);
            if (line.Word == "symbol")
            {
                var user = lines.FindIndex(other => other.Key is not null && Uses(other.Text, line));
                if (user < 0 && like < 0) user = lines.FindIndex(other => other.Word is "goal" or "setting");
                while (user > 0 && lines[user - 1] is { Key: null, Text.Length: > 0 }) user--;
                if (user >= 0 && (like < 0 || user < like)) return user;
            }
            return (like >= 0 ? like : lines.FindLastIndex(other => other.Text.Length > 0)) + 1;
        }
    }

    // Unchanged tiles keep their symbols. Columns are aligned.
    private static string Draw(string[] own, string[] old, string[] now)
    {
        if (old.SequenceEqual(now)) return string.Join('\n', own);
        var (written, before, after) = (Array.ConvertAll(own, CellsOf), Array.ConvertAll(old, CellsOf), Array.ConvertAll(now, CellsOf));
        if (written.Length == after.Length && written[0].Length == after[0].Length)
            after = [.. after.Select((row, y) => row.Select((cell, x) => cell == before[y][x] ? written[y][x] : cell).ToArray())];
        var isTight = !own.Any(row => row.Contains(' ')) && after.All(row => row.All(cell => cell.Length == 1));
        if (isTight) return string.Join('\n', after.Select(row => string.Concat(row)));
        int[] widths = [.. Enumerable.Range(0, after[0].Length).Select(x => after.Max(row => row[x].Length))];
        return string.Join('\n', after.Select(row => string.Join(' ', row.Select((cell, x) => cell.PadRight(widths[x]))).TrimEnd()));
    }

    private static string[] CellsOf(string row) =>
        row.Contains(' ') ? row.Split(' ', StringSplitOptions.RemoveEmptyEntries) : [.. row.Select(letter => $"{letter}")];

    /// <param name="Key">Identifies the subject of the line. Null for comments and empty lines.</param>
    /// <param name="Word">Text before the colon.</param>
    /// <param name="Text">The whole line.</param>
    private sealed record Line(string? Key, string Word, string Text);

    private sealed record Sheet(List<Line> Lines, Dictionary<string, string[]> Grids)
    {
        public static Sheet Read(string text)
        {
            List<Line> lines = [];
            Dictionary<string, string[]> grids = [];
            string? grid = null;
            foreach (var line in text.ReplaceLineEndings("\n").Split('\n').Select(line => line.TrimEnd()))
            {
                if (line is "board:" or "drops:") grids[grid = line] = [];
                else if (grid is null) lines.Add(Parse(line, lines));
                else if (line.Length > 0) grids[grid] = [.. grids[grid], line];
            }

            return new(lines, grids);
        }

        public string? Find(string? key) => key is null ? null : Lines.Find(line => line.Key == key)?.Text;

        public string[] Grid(string name) => Grids.GetValueOrDefault(name, []);

        // Goals are identified by their order, because several can be the same; symbols and settings by name; settings for
        // creators also by creator.
        private static Line Parse(string line, List<Line> before)
        {
            if (line.Length == 0 || line[0] == '#' || line.Split(':', 2, StringSplitOptions.TrimEntries) is not [var word, var rest])
                return new(null, "", line);
            return new(word switch
            {
                "goal" => $"goal {before.Count(other => other.Word == word)}",
                "symbol" => $"{word} {rest.Split(' ')[0]}",
                "setting" => $"{word} {rest.Split(' ')[0]} {Array.Find(rest.Split(' '), IsKind)?.Replace("\"", "")}",
                _ => word,
            }, word, line);

            static bool IsKind(string member) => member.StartsWith("creatorEntity=", StringComparison.Ordinal);
        }
    }
}
