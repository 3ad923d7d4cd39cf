namespace Coppermere.Content;

/// <summary>Files that ship with the game, or newer downloads of them, by path without extension. Names may contain dots. Missing files are null.</summary>
public sealed class Resources
{
    private static readonly string[] Extensions = [".json", ".txt", ".csv", ".bytes", ".png"];

    private readonly Source[] _sources; // such as downloads and shipped files; the first source that has a file is used

    private Resources(params Source[] sources) => _sources = sources;

    /// <summary>Resources of the running game. Replaced when newer levels have been downloaded.</summary>
    public static Resources Current { get; set; } = InMemory(new Dictionary<string, byte[]>());

    public static Resources InFolder(string folder) => new(new Source(
        path => Extensions.Select(extension => Path.Combine(folder, path + extension)).FirstOrDefault(File.Exists) is { } file
            ? File.OpenRead(file)
            : null,
        subfolder => Directory.Exists(Path.Combine(folder, subfolder))
            ? Directory.EnumerateFiles(Path.Combine(folder, subfolder)).Select(file => $"{subfolder}/{Path.GetFileNameWithoutExtension(file)}")
            : []));

    public static Resources InMemory(IReadOnlyDictionary<string, byte[]> contents) => new(new Source(
        path => contents.TryGetValue(path, out var content) ? new MemoryStream(content) : null,
        subfolder => contents.Keys.Where(path => path.StartsWith(subfolder + "/", StringComparison.Ordinal))));

    /// <summary>Returns a copy that looks up missing files in other resources.</summary>
    public Resources WithFallback(Resources others) => new([.. _sources, .. others._sources]);

    public IReadOnlyList<string> PathsIn(string folder) => [.. _sources.SelectMany(source => source.List(folder)).Distinct().Order(StringComparer.Ordinal)];

    public string? Text(string path) => AllTexts(path).FirstOrDefault();

    public byte[]? Bytes(string path) => AllBytes(path).FirstOrDefault();

    /// <summary>All versions of a file, in order of precedence. If the first is damaged, callers can use the next.</summary>
    public IEnumerable<string> AllTexts(string path) => AllBytes(path).Select(bytes => new StreamReader(new MemoryStream(bytes)).ReadToEnd());

    /// <inheritdoc cref="AllTexts"/>
    public IEnumerable<byte[]> AllBytes(string path)
    {
        foreach (var content in OpenAll(path))
        {
            using (content)
            {
                var bytes = new byte[content.Length];
                content.ReadExactly(bytes);
                yield return bytes;
            }
        }
    }

    /// <summary>
    /// Reads <paramref name="other"/> from the same source as <paramref name="path"/>, so that an updated file is never combined
    /// with an outdated one.
    /// </summary>
    public byte[]? BytesFromSameSource(string path, string other)
    {
        foreach (var source in _sources)
        {
            using var text = source.Open(path);
            if (text is not null) return new Resources(source).Bytes(other);
        }
        return null;
    }

    private IEnumerable<Stream> OpenAll(string path) => _sources.Select(source => source.Open(path)).OfType<Stream>();

    private sealed record Source(Func<string, Stream?> Open, Func<string, IEnumerable<string>> List);
}
