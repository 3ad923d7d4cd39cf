using System.Globalization;
using VelModule.GoogleSpreadSheet;

namespace Coppermere.Levels;

/// <summary>Exports all levels as a table for spreadsheet programs, and imports changed numbers of moves from one.</summary>
internal static class Table
{
    public static int Run(string[] arguments)
    {
        var folder = Options.Text(arguments, "--from");
        if (Options.Text(arguments, "--take") is { } importFile) return CustomLevelImporter.Import(importFile, folder ?? LevelFile.Sources);
        var file = Array.Find(arguments, argument => argument != "--puzzles" && argument != "--from" && argument != folder);
        var (rows, errors) = CustomLevelExporter.Export(LevelFile.NumberedIn(folder ?? LevelFile.Sources), arguments.Contains("--puzzles"));
        var table = Csv.Print(rows);
        if (file is null) Console.Write(table);
        else
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
            File.WriteAllText(file, table);
        }
        foreach (var error in errors) Console.Error.WriteLine(error);
        return errors.Count == 0 ? 0 : 1;
    }

    public static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
