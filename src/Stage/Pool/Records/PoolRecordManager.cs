using System.Globalization;
using System.Text.Json;
using Debugger = VovUzorudid.Diagnostics.Debugger;

namespace VelModule.TWPool;

/// <summary>Saves recordings of how many pooled items were used, in numbered files for each day. The highest number is the newest.</summary>
public static class PoolRecordManager
{
    public const string SummaryPrefix = "pool_warmup_info";

    private static readonly JsonSerializerOptions Options = new(JsonSerializerDefaults.Web) { WriteIndented = true };

    public static string Folder { get; set; } = ".";

    /// <param name="prefix">Start of the file name.</param>
    /// <param name="openFinderEditorOnly">Not used.</param>
    public static void WriteRecord(string prefix, string content, bool openFinderEditorOnly = false)
    {
        var index = 0;
        while (File.Exists(GetPath(prefix, index))) index++;
        Directory.CreateDirectory(Folder);
        File.WriteAllText(GetPath(prefix, index), content);
    }

    public static void WriteSummary(IReadOnlyList<WarmUpInfo> warmUpInfos) => WriteRecord(SummaryPrefix, JsonSerializer.Serialize(warmUpInfos, Options));

    public static string GetPath(string prefix, int index) => Path.Combine(Folder,
        string.Create(
            CultureInfo.InvariantCulture,
            $"{prefix}_{DateTime.Now:yyyyMMdd}") + (index == 0 ? ".csv" : $"_{index.ToString(CultureInfo.InvariantCulture)}.csv"));

    /// <summary>Returns an empty list if nothing was recorded today.</summary>
    public static IReadOnlyList<WarmUpInfo> ReadLatestSummary()
    {
        var count = 0;
        while (File.Exists(GetPath(SummaryPrefix, count))) count++;
        Debugger.Assert(count > 0, "Nothing has been recorded today.");
        return count == 0 ? [] : JsonSerializer.Deserialize<WarmUpInfo[]>(File.ReadAllText(GetPath(SummaryPrefix, count - 1)), Options) ?? [];
    }

    public static void ApplyLatestWarmUpInfo() => Pool.SetWarmUpInfosEditorOnly(ReadLatestSummary());

    /// <summary>Does nothing: the files can be opened with the system's file manager.</summary>
    public static void OpenRecordSavedFolder() { }
}
