using System.Text.Json;
using System.Text.Json.Nodes;
using Coppermere.Content;
using VovUzorudid.Diagnostics;

namespace Data;

/// <summary>
/// Master data that ships with the game, read when somebody first asks for it. Its makers write it as a text, and pack that for players.
/// </summary>
/// <param name="type">Of the node that holds all.</param>
/// <param name="postfix">Which set of the data; empty for the only one.</param>
public sealed class DataContainer(string type, string postfix = "")
{
    private static readonly JsonSerializerOptions Readable = new() { WriteIndented = true };

    private readonly string _name = $"Data.{type}";
    private string _postfix = postfix;
    private DataNode? _instance;

    /// <summary>Null where it is missing or damaged.</summary>
    public DataNode? Data => _instance ??= LoadBinary();

    /// <summary>Where its makers keep what they make.</summary>
    public string Folder { get; init; } = "";

    private string PackedName => $"{_name}{(_postfix.Length > 0 ? "." : "")}{_postfix}.bin";

    private ResourceFileSystem Texts => new(Folder, _postfix);

    public string GetPostfix() => _postfix;

    /// <summary>Another set from now on.</summary>
    public void SetPostfix(string pf) => (_postfix, _instance) = (pf, null);

    /// <summary>In place of what ships with the game.</summary>
    public void SetStaticInstance(DataNode data) => _instance = data;

    public void Reload() => _instance = LoadBinary();

    /// <summary>The text of the makers. An empty node where there is none, and null where nobody can read it.</summary>
    public DataNode? Load()
    {
        if (Texts.Read(_name) is { } text) return Try($"{_name}.txt", () => DataText.Read(type, JsonNode.Parse(text) as JsonObject ?? throw new JsonException("It holds no node.")));
        Debugger.Warning($"{_name}.Load() Fail, Making empty one");
        return new(type);
    }

    /// <summary>As a text for the makers.</summary>
    public void Save(DataNode target) => Texts.Write(_name, DataText.Write(target).ToJsonString(Readable));

    /// <summary>For players: whatever lies there is content of the game.</summary>
    public void SaveBinary(DataNode target)
    {
        var folder = Path.Combine(Folder, "Data", "Resources");
        Directory.CreateDirectory(folder);
        File.WriteAllBytes(Path.Combine(folder, PackedName + ".bytes"), DataBuilder.Serialize(target));
    }

    /// <summary>Newer data than the game has. If it can't be read, all stays as it was.</summary>
    public void LoadBinaryFromFile(string fn) => _instance = Try(fn, () => DataBuilder.Deserialize(type, File.ReadAllBytes(fn))) ?? _instance;

    /// <summary>Reads the player's records of all nodes anew.</summary>
    public void LoadAllContext()
    {
        foreach (var node in Data?.Holders ?? []) node.LoadContext();
    }

    /// <summary>Stores the records that somebody has asked for.</summary>
    public void SaveAllContext()
    {
        foreach (var node in _instance?.Holders ?? []) node.SaveContext();
    }

    private DataNode? LoadBinary() =>
        Resources.Current.Bytes(PackedName) is { } bytes ? Try(PackedName, () => DataBuilder.Deserialize(type, bytes)) : null;

    private static DataNode? Try(string name, Func<DataNode> read)
    {
        try
        {
            return read();
        }
        catch (Exception error) when (error is IOException or InvalidDataException or JsonException or InvalidOperationException or FormatException)
        {
            Debugger.Error($"{name} can't be read: {error.Message}");
            return null;
        }
    }
}
