using System.Globalization;
using Coppermere.Storage;

namespace VelModule.Probeboard;

/// <summary>How often players lose a level before they win it: as expected, and on average.</summary>
public sealed record FailCountForDisplay(int LevelIndex, float ExpectedFailCount, float UserFailCount);

/// <summary>Reads how often players lose each level from a CSV file with the columns level, expected and actual. Ignores invalid rows.</summary>
public sealed class FailCountForDisplayManager
{
    private const string FilePathKey = "FailCountForDisplayPath";
    private const string DefaultFilePath = "Assets/failcount.csv";

    private IReadOnlyList<FailCountForDisplay>? _cache;

    public static FailCountForDisplayManager Instance => Singleton<FailCountForDisplayManager>.Instance;

    public static string FilePath
    {
        get => Preferences.Current.GetString(FilePathKey, DefaultFilePath);
        set => Preferences.Current.SetString(FilePathKey, value);
    }

    public static string GetText(int level)
    {
        var row = Instance.GetFailCountForDisplays()?.FirstOrDefault(row => row.LevelIndex == level);
        return string.Create(
            CultureInfo.InvariantCulture, $"Goal: {(row is null ? "-" : row.ExpectedFailCount)}   User: {(row is null ? "-" : row.UserFailCount)}");
    }

    /// <summary>Returns the expected and actual losses for all levels. Null if the file doesn't exist.</summary>
    public IReadOnlyList<FailCountForDisplay>? GetFailCountForDisplays()
    {
        if (_cache is not null || !File.Exists(FilePath)) return _cache;
        return _cache = [.. Csv.Read(File.ReadAllText(FilePath)).Select(Read).OfType<FailCountForDisplay>()];
    }

    public void RemoveCache() => _cache = null;

    private static FailCountForDisplay? Read(List<string> row) =>
        row is [var level, var expected, var actual] && int.TryParse(level, CultureInfo.InvariantCulture, out var number)
        && Csv.Number(expected) is { } goal && Csv.Number(actual) is { } user
            ? new(number, goal, user)
            : null;
}
