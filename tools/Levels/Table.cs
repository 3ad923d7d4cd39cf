using System.Globalization;
using VelModule.GoogleSpreadSheet;

namespace Coppermere.Levels;

/// <summary>All levels as one table, which spreadsheet programs open, and the moves that come back from there.</summary>
internal static class Table
{
    public static int Run(string[] arguments)
    {
        var folder = Options.Text(arguments, "--from");
        if (Options.Text(arguments, "--take") is { } taken) return CustomLevelImporter.Import(taken, folder ?? LevelFile.Sources);
        var file = Array.Find(arguments, argument => argument != "--puzzles" && argument != "--from" && argument != folder);
        if (file?.StartsWith('-') == true) throw new FormatException($"A table has no option {file}.");
        var (rows, unread) = CustomLevelExporter.Export(LevelFile.NumberedIn(folder ?? LevelFile.Sources), arguments.Contains("--puzzles"));
        var table = Csv.Print(rows);
        if (file is not null) File.WriteAllText(file, table);
        else Console.Write(table);
        foreach (var level in unread) Console.Error.WriteLine(level);
        return unread.Count == 0 ? 0 : 1;
    }

    public static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
