namespace Custom;

/// <summary>Changes the text of a level and leaves everything else exactly as it was written: comments, order of lines and formatting.</summary>
internal static class LevelTextPatcher
{
    /// <param name="written">The level as it was written by hand.</param>
    /// <param name="before">The same level, as the editor prints it.</param>
    /// <param name="after">The changed level, as the editor prints it.</param>
    /// <returns>The changed level in the style of the handwritten one.</returns>
    public static string Change(string written, string before, string after)
    {
        var (writtenLevel, levelBefore, levelAfter) = (LevelParts.Read(written), LevelParts.Read(before), LevelParts.Read(after));
        List<Line> lines = [];
        foreach (var line in writtenLevel.Lines)
        {
            var newText = levelAfter.Find(line.Key);
            if (line.Key is null || newText == levelBefore.Find(line.Key)) lines.Add(line);
            else if (newText is not null) lines.Add(line with { Text = newText });
            else if (line.Keyword == "symbol" && Uses(after, line)) lines.Add(line);
        }

        // adds the definitions of symbols last, because they are placed before the first line that uses them
        foreach (var line in levelAfter.Lines.OrderBy(line => line.Keyword == "symbol"))
            if (line.Key is not null && writtenLevel.Find(line.Key) is null && levelBefore.Find(line.Key) != line.Text) lines.Insert(IndexFor(line), line);

        var grids = levelAfter.Grids.Select(grid => $"{grid.Key}\n{Draw(writtenLevel.Grid(grid.Key), levelBefore.Grid(grid.Key), grid.Value)}\n");
        return string.Concat(lines.Select(line => line.Text + "\n")) + string.Join('\n', grids);

        static bool Uses(string text, Line symbol) => text.Contains(symbol.Key![(symbol.Keyword.Length + 1)..], StringComparison.Ordinal);

        // Returns where to insert a line: next to similar lines. A symbol's definition goes before the lines that use the symbol.
        int IndexFor(Line line)
        {
            var lastSimilar = lines.FindLastIndex(other => other.Keyword == line.Keyword);
            if (line.Keyword == "symbol")
            {
                var firstUse = lines.FindIndex(other => other.Key is not null && Uses(other.Text, line));
                if (firstUse < 0 && lastSimilar < 0) firstUse = lines.FindIndex(other => other.Keyword is "goal" or "setting");
                while (firstUse > 0 && lines[firstUse - 1] is { Key: null, Text.Length: > 0 }) firstUse--;
                if (firstUse >= 0 && (lastSimilar < 0 || firstUse < lastSimilar)) return firstUse;
            }
            return (lastSimilar >= 0 ? lastSimilar : lines.FindLastIndex(other => other.Text.Length > 0)) + 1;
        }
    }

    // Returns the rows of a grid with aligned columns. Unchanged tiles keep the symbols that were written by hand.
    private static string Draw(string[] writtenRows, string[] rowsBefore, string[] rowsAfter)
    {
        if (rowsBefore.SequenceEqual(rowsAfter)) return string.Join('\n', writtenRows);
        var written = Array.ConvertAll(writtenRows, CellsOf);
        var before = Array.ConvertAll(rowsBefore, CellsOf);
        var after = Array.ConvertAll(rowsAfter, CellsOf);
        // There may be no rows before: the editor prints no directions if all pieces fall straight down, even if the level's file contains them.
        if (before.Length == after.Length && written.Length == after.Length && written[0].Length == after[0].Length)
            after = [.. after.Select((row, y) => row.Select((cell, x) => cell == before[y][x] ? written[y][x] : cell).ToArray())];
        var canOmitSpaces = !writtenRows.Any(row => row.Contains(' ')) && after.All(row => row.All(cell => cell.Length == 1));
        if (canOmitSpaces) return string.Join('\n', after.Select(row => string.Concat(row)));
        int[] widths = [.. Enumerable.Range(0, after[0].Length).Select(x => after.Max(row => row[x].Length))];
        return string.Join('\n', after.Select(row => string.Join(' ', row.Select((cell, x) => cell.PadRight(widths[x]))).TrimEnd()));
    }

    private static string[] CellsOf(string row) =>
        row.Contains(' ') ? row.Split(' ', StringSplitOptions.RemoveEmptyEntries) : [.. row.Select(letter => $"{letter}")];

    /// <param name="Key">Identifies the subject of the line. Null for comments and empty lines.</param>
    /// <param name="Keyword">Text before the colon.</param>
    /// <param name="Text">The whole line.</param>
    private sealed record Line(string? Key, string Keyword, string Text);

    /// <param name="Grids">Rows of the grids "board:" and "drops:", by title.</param>
    private sealed record LevelParts(List<Line> Lines, Dictionary<string, string[]> Grids)
    {
        public static LevelParts Read(string text)
        {
            List<Line> lines = [];
            Dictionary<string, string[]> grids = [];
            string? grid = null;
            foreach (var line in text.ReplaceLineEndings("\n").Split('\n').Select(line => line.TrimEnd()))
            {
                if (line is "board:" or "drops:")
                {
                    grid = line;
                    grids[grid] = [];
                }
                else if (grid is null)
                {
                    lines.Add(Parse(line, lines));
                }
                else if (line.Length > 0)
                {
                    grids[grid] = [.. grids[grid], line];
                }
            }

            return new(lines, grids);
        }

        public string? Find(string? key) => key is null ? null : Lines.Find(line => line.Key == key)?.Text;

        public string[] Grid(string name) => Grids.GetValueOrDefault(name, []);

        // Goals are identified by their order, because several can be the same; symbols and settings by name. A setting for
        // pieces that fall in is also identified by its piece.
        private static Line Parse(string line, List<Line> previousLines)
        {
            if (line.Length == 0 || line[0] == '#' || line.Split(':', 2, StringSplitOptions.TrimEntries) is not [var keyword, var value])
                return new(null, "", line);
            return new(keyword switch
            {
                "goal" => $"goal {previousLines.Count(other => other.Keyword == keyword)}",
                "symbol" => $"{keyword} {value.Split(' ')[0]}",
                "setting" => $"{keyword} {value.Split(' ')[0]} {Array.Find(value.Split(' '), IsCreatedPiece)?.Replace("\"", "")}",
                _ => keyword,
            }, keyword, line);

            static bool IsCreatedPiece(string member) => member.StartsWith("creatorEntity=", StringComparison.Ordinal);
        }
    }
}
