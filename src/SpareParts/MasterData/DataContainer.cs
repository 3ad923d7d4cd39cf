using System.Text.Json;
using System.Text.Json.Nodes;
using Coppermere.Content;
using VovUzorudid.Diagnostics;

namespace Data;

/// <summary>
/// Master data that ships with the game, read when somebody first asks for it. Its makers write it as a text, and pack that for players.
/// </summary>
/// <typeparam name="T">The node that holds all.</typeparam>
/// <param name="postfix">Which set of the data; empty for the only one.</param>
public sealed class DataContainer<T>(string postfix = "") where T : DataNode, new()
{
    private static readonly JsonSerializerOptions Readable = new() { WriteIndented = true };
    private static readonly string Name = $"{typeof(T).FullName}";

    private string _postfix = postfix;
    private T? _instance;

    /// <summary>Null where it is missing or damaged.</summary>
    public T? Data => _instance ??= LoadBinary();

    /// <summary>Where its makers keep what they make.</summary>
    public string Folder { get; init; } = "";

    private string PackedName => $"{Name}{(_postfix.Length > 0 ? "." : "")}{_postfix}.bin";

    private ResourceFileSystem Texts => new(Folder, _postfix);

    public string GetPostfix() => _postfix;

    /// <summary>Another set from now on.</summary>
    public void SetPostfix(string pf) => (_postfix, _instance) = (pf, null);

    /// <summary>In place of what ships with the game.</summary>
    public void SetStaticInstance(T data) => _instance = data;

    public void Reload() => _instance = LoadBinary();

    /// <summary>The text of the makers. An empty node where there is none, and null where nobody can read it.</summary>
    public T? Load()
    {
        if (Texts.Read(Name) is { } text)
            return Try($"{Name}.txt", () => DataText.Read(typeof(T).Name, JsonNode.Parse(text) as JsonObject ?? throw new JsonException("It holds no node.")));
        Debugger.Warning($"{Name}.Load() Fail, Making empty one");
        return new();
    }

    /// <summary>As a text for the makers.</summary>
    public void Save(T target) => Texts.Write(Name, DataText.Write(target).ToJsonString(Readable));

    /// <summary>For players: whatever lies there is content of the game.</summary>
    public void SaveBinary(T target)
    {
        var folder = Path.Combine(Folder, "Data", "Resources");
        Directory.CreateDirectory(folder);
        File.WriteAllBytes(Path.Combine(folder, PackedName + ".bytes"), DataBuilder.Serialize(target));
    }

    /// <summary>Newer data than the game has. If it can't be read, all stays as it was.</summary>
    public void LoadBinaryFromFile(string fn) => _instance = Try(fn, () => DataBuilder.Deserialize(typeof(T).Name, File.ReadAllBytes(fn))) ?? _instance;

    private T? LoadBinary() =>
        Resources.Current.Bytes(PackedName) is { } bytes ? Try(PackedName, () => DataBuilder.Deserialize(typeof(T).Name, bytes)) : null;

    // Only the newest data has records that are loaded and saved together.
    private static T? Try(string name, Func<DataNode> read)
    {
        ContextPool.Reset();
        try
        {
            return (T)read();
        }
        catch (Exception error) when (error is IOException or InvalidDataException or JsonException or InvalidOperationException or FormatException)
        {
            Debugger.Error($"{name} can't be read: {error.Message}");
            return null;
        }
    }
}
