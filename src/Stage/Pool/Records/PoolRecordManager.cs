using System.Globalization;
using System.Text.Json;
using Debugger = VovUzorudid.Diagnostics.Debugger;

namespace VelModule.TWPool;

/// <summary>Keeps what recorders have counted in files of the day, the newest with the highest number.</summary>
public static class PoolRecordManager
{
    public const string SummaryPrefix = "pool_warmup_info";

    private static readonly JsonSerializerOptions Options = new(JsonSerializerDefaults.Web) { WriteIndented = true };

    /// <summary>Where they lie: in the player's own folder.</summary>
    public static string Folder { get; set; } = ".";

    /// <param name="prefix">What kind of file it is.</param>
    /// <param name="content">Goes into a new one.</param>
    /// <param name="openFinderEditorOnly">Has no meaning here.</param>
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

    /// <summary>Nothing where none was written today.</summary>
    public static IReadOnlyList<WarmUpInfo> ReadLatestSummary()
    {
        var count = 0;
        while (File.Exists(GetPath(SummaryPrefix, count))) count++;
        Debugger.Assert(count > 0, "Nothing has been recorded today.");
        return count == 0 ? [] : JsonSerializer.Deserialize<WarmUpInfo[]>(File.ReadAllText(GetPath(SummaryPrefix, count - 1)), Options) ?? [];
    }

    public static void ApplyLatestWarmUpInfo() => Pool.SetWarmUpInfosEditorOnly(ReadLatestSummary());

    /// <summary>Files are looked at with the system's own means.</summary>
    public static void OpenRecordSavedFolder() { }
}
