namespace VovUzorudid.AnalyticsFlechet;

/// <summary>An event that the server doesn't have yet.</summary>
/// <param name="query">As the server is told.</param>
internal sealed class WaitingLog(string query)
{
    private string? _file;

    public string Query => query;

    /// <summary>Those of earlier games, in the order of their coming. Old ones are forgotten.</summary>
    public static IEnumerable<WaitingLog> ReadAll(string folder, TimeSpan longestWait)
    {
        if (!Directory.Exists(folder)) yield break;
        foreach (var file in Directory.GetFiles(folder).Order(StringComparer.Ordinal))
        {
            if (DateTime.UtcNow - File.GetLastWriteTimeUtc(file) < longestWait) yield return new(File.ReadAllText(file)) { _file = file };
            else File.Delete(file);
        }
    }

    public void Store(string folder)
    {
        _file = Path.Combine(folder, $"{DateTime.UtcNow.Ticks:D19} {Guid.NewGuid():N}");
        Directory.CreateDirectory(folder);
        File.WriteAllText(_file, query);
    }

    public void Delete()
    {
        if (_file is not null) File.Delete(_file);
    }
}
