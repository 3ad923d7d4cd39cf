using System.Globalization;
using System.Text;

namespace VelModule.Probeboard;

/// <summary>Draws an SVG chart with the share of won games for each level.</summary>
public static class ResultChart
{
    private const int BarWidth = 12, Height = 240, Left = 50, Top = 30, Foot = 40;

    /// <summary>Saves the chart next to the table, under the same name.</summary>
    /// <param name="table">File of the table.</param>
    /// <returns>False if the table isn't a local file, for example because a spreadsheet service stores it.</returns>
    public static bool SaveBeside(string table, IReadOnlyList<LevelRecord> records)
    {
        if (!File.Exists(table)) return false;
        File.WriteAllText(Path.ChangeExtension(table, ".svg"), Draw(records));
        return true;
    }

    public static string Draw(IReadOnlyList<LevelRecord> records)
    {
        var (width, bottom) = (Left + records.Count * BarWidth + 20, Top + Height);
        var remark = records.Any(record => record.Failed > 0) ? "; levels with aborted games are red" : "";
        var svg = new StringBuilder()
            .Append(CultureInfo.InvariantCulture, $"<svg xmlns=\"http://www.w3.org/2000/svg\" width=\"{width}\" height=\"{bottom + Foot}\"")
            .Append(" font-family=\"sans-serif\" font-size=\"12\" fill=\"#5B3220\">\n")
            .Append("<rect width=\"100%\" height=\"100%\" fill=\"#FFFAF0\"/>\n")
            .Append(CultureInfo.InvariantCulture, $"<text x=\"{Left}\" y=\"{Top - 12}\" font-weight=\"bold\">Won games by level{remark}</text>\n");
        for (var percent = 0; percent <= 100; percent += 25)
        {
            var y = bottom - Height * percent / 100;
            svg.Append(
                CultureInfo.InvariantCulture,
                $"<path d=\"M{Left} {y}H{width - 20}\" stroke=\"#D8C4A4\"/><text x=\"{Left - 8}\" y=\"{y + 4}\" text-anchor=\"end\">{percent} %</text>\n");
        }

        for (var i = 0; i < records.Count; i++)
        {
            var (record, x) = (records[i], Left + i * BarWidth);
            var height = Height * record.Won / Math.Max(1, record.Games);
            var color = record.Failed > 0 ? "#D8485A" : "#5DB85C";
            svg.Append(
                    CultureInfo.InvariantCulture,
                    $"<rect x=\"{x + 1}\" y=\"{bottom - height}\" width=\"{BarWidth - 2}\" height=\"{height}\" fill=\"{color}\">")
                .Append(
                    CultureInfo.InvariantCulture,
                    $"<title>Level {record.Level}: {record.Won} of {record.Games} won, {record.MovesLeft:0.0} moves left</title></rect>\n");
            if (i % 5 == 0)
                svg.Append(CultureInfo.InvariantCulture, $"<text x=\"{x + BarWidth / 2}\" y=\"{bottom + 18}\" text-anchor=\"middle\">{record.Level}</text>\n");
        }

        return svg.Append("</svg>\n").ToString();
    }
}
