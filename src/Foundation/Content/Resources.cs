namespace Coppermere.Content;

/// <summary>
/// Texts and bytes that ship with the game, by their path without extension; a name may hold points. Null where there
/// is none.
/// </summary>
public sealed class Resources
{
    private static readonly string[] Extensions = [".json", ".txt", ".csv", ".bytes", ".png"];

    private readonly Source[] _sources; // where the first has nothing, the next is asked

    private Resources(params Source[] sources) => _sources = sources;

    /// <summary>The resources of the running game. The executable opens the game's folder before all else.</summary>
    public static Resources Current { get; set; } = InMemory(new Dictionary<string, byte[]>());

    public static Resources InFolder(string folder) => new(new Source(
        path => Extensions.Select(extension => Path.Combine(folder, path + extension)).FirstOrDefault(File.Exists) is { } file
            ? File.OpenRead(file)
            : null,
        within => Directory.Exists(Path.Combine(folder, within))
            ? Directory.EnumerateFiles(Path.Combine(folder, within)).Select(file => $"{within}/{Path.GetFileNameWithoutExtension(file)}")
            : []));

    public static Resources InMemory(IReadOnlyDictionary<string, byte[]> contents) => new(new Source(
        path => contents.TryGetValue(path, out var content) ? new MemoryStream(content) : null,
        within => contents.Keys.Where(path => path.StartsWith(within + "/", StringComparison.Ordinal))));

    /// <summary>Where these have nothing, the others are asked.</summary>
    public Resources Before(Resources others) => new([.. _sources, .. others._sources]);

    /// <summary>The paths of all that lies in a folder, in their order.</summary>
    public IReadOnlyList<string> PathsIn(string folder) => [.. _sources.SelectMany(source => source.List(folder)).Distinct().Order(StringComparer.Ordinal)];

    public string? Text(string path) => AllTexts(path).FirstOrDefault();

    public byte[]? Bytes(string path) => AllBytes(path).FirstOrDefault();

    /// <summary>Also what others have in its place, for who finds the first one damaged.</summary>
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

    /// <summary>What lies beside a text, there where that comes from: a newer one has nothing to do with what lay beside the older.</summary>
    public byte[]? BytesBeside(string path, string other)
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
