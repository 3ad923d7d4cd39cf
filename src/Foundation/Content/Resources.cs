namespace Coppermere.Content;

/// <summary>
/// Texts and bytes that ship with the game, by their path without extension; a name may hold points. Null where there
/// is none.
/// </summary>
public sealed class Resources
{
    private static readonly string[] Extensions = [".json", ".txt", ".csv", ".bytes"];

    private readonly Func<string, Stream?>[] _sources; // where the first has nothing, the next is asked

    private Resources(params Func<string, Stream?>[] sources) => _sources = sources;

    /// <summary>Those of the running game. The executable opens the game's folder before all else.</summary>
    public static Resources Current { get; set; } = InMemory(new Dictionary<string, byte[]>());

    public static Resources InFolder(string folder) => new(path =>
        Extensions.Select(extension => Path.Combine(folder, path + extension)).FirstOrDefault(File.Exists) is { } file
            ? File.OpenRead(file)
            : null);

    public static Resources InMemory(IReadOnlyDictionary<string, byte[]> contents) => new(path =>
        contents.TryGetValue(path, out var content) ? new MemoryStream(content) : null);

    /// <summary>Where these have nothing, the others are asked.</summary>
    public Resources Before(Resources others) => new([.. _sources, .. others._sources]);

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

    private IEnumerable<Stream> OpenAll(string path) => _sources.Select(open => open(path)).OfType<Stream>();
}
