namespace Coppermere.Content;

/// <summary>
/// Texts and bytes that ship with the game, by their path without extension; a name may hold points. Null where there
/// is none.
/// </summary>
public sealed class Resources
{
    private static readonly string[] Extensions = [".json", ".txt", ".csv", ".bytes"];

    private readonly Func<string, Stream?> _open;

    private Resources(Func<string, Stream?> open) => _open = open;

    /// <summary>Those of the running game. The executable opens the game's folder before all else.</summary>
    public static Resources Current { get; set; } = InMemory(new Dictionary<string, byte[]>());

    public static Resources InFolder(string folder) => new(path =>
        Extensions.Select(extension => Path.Combine(folder, path + extension)).FirstOrDefault(File.Exists) is { } file
            ? File.OpenRead(file)
            : null);

    public static Resources InMemory(IReadOnlyDictionary<string, byte[]> contents) => new(path =>
        contents.TryGetValue(path, out var content) ? new MemoryStream(content) : null);

    /// <summary>Where these have nothing, the others are asked.</summary>
    public Resources Before(Resources others) => new(path => _open(path) ?? others._open(path));

    public string? Text(string path)
    {
        using var content = _open(path);
        return content is null ? null : new StreamReader(content).ReadToEnd();
    }

    public byte[]? Bytes(string path)
    {
        using var content = _open(path);
        if (content is null) return null;

        var bytes = new byte[content.Length];
        content.ReadExactly(bytes);
        return bytes;
    }
}
