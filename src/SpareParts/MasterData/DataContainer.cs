using System.Text.Json;
using System.Text.Json.Nodes;
using Coppermere.Content;
using VovUzorudid.Diagnostics;

namespace Data;

/// <summary>Master data that ships with the game and is loaded on first access. Designers edit it as a text file and pack that for players.</summary>
/// <typeparam name="T">Type of the root node.</typeparam>
/// <param name="postfix">Name of the data set; empty if there is only one.</param>
public sealed class DataContainer<T>(string postfix = "") where T : DataNode, new()
{
    private static readonly JsonSerializerOptions Readable = new() { WriteIndented = true };
    private static readonly JsonDocumentOptions NoDuplicates = new() { AllowDuplicateProperties = false };
    private static readonly string Name = $"{typeof(T).FullName}";

    private string _postfix = postfix;
    private T? _instance;

    /// <summary>Null if the data is missing or damaged.</summary>
    public T? Data => _instance ??= LoadBinary();

    /// <summary>Folder in which designers keep the master data.</summary>
    public string Folder { get; init; } = "";

    private string PackedName => $"{Name}{(_postfix.Length > 0 ? "." : "")}{_postfix}.bin";

    private ResourceFileSystem Texts => new(Folder, _postfix);

    public string GetPostfix() => _postfix;

    /// <summary>Switches to the data set with this name, which is loaded on the next access.</summary>
    public void SetPostfix(string pf) => (_postfix, _instance) = (pf, null);

    /// <summary>Uses this data instead of the data that ships with the game.</summary>
    public void SetStaticInstance(T data) => _instance = data;

    public void Reload() => _instance = LoadBinary();

    /// <summary>Reads the designers' text file. Returns an empty node if it is missing, or null if it is damaged.</summary>
    public T? Load()
    {
        if (Texts.Read(Name) is { } text)
        {
            return Try($"{Name}.txt", () =>
            {
                var root = JsonNode.Parse(text, documentOptions: NoDuplicates) as JsonObject;
                return DataText.Read(typeof(T).Name, root ?? throw new JsonException("The file contains no JSON object."));
            });
        }
        Debugger.Warning($"{Name}.Load() Fail, Making empty one");
        return new();
    }

    /// <summary>Writes the designers' text file.</summary>
    public void Save(T target) => Texts.Write(Name, DataText.Write(target).ToJsonString(Readable));

    /// <summary>Packs the data for players, as a resource of the game.</summary>
    public void SaveBinary(T target)
    {
        var folder = Path.Combine(Folder, "Data", "Resources");
        Directory.CreateDirectory(folder);
        File.WriteAllBytes(Path.Combine(folder, PackedName + ".bytes"), DataBuilder.Serialize(target, keepsZeros: true));
    }

    /// <summary>Loads newer data from a file. Keeps the current data if the file can't be read.</summary>
    public void LoadBinaryFromFile(string fn) => _instance = Try(fn, () => DataBuilder.Deserialize(typeof(T).Name, File.ReadAllBytes(fn))) ?? _instance;

    private T? LoadBinary() =>
        Resources.Current.Bytes(PackedName) is { } bytes ? Try(PackedName, () => DataBuilder.Deserialize(typeof(T).Name, bytes)) : null;

    // The ContextPool loads and saves all its records, so it must contain only those of the newest data that could be read.
    private static T? Try(string name, Func<DataNode> read)
    {
        IContextHolder[] earlier = [.. ContextPool.List];
        ContextPool.Reset();
        try
        {
            return (T)read();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or InvalidDataException or JsonException
            or InvalidOperationException or FormatException)
        {
            ContextPool.Reset();
            foreach (var holder in earlier) ContextPool.Add(holder);
            Debugger.Error($"{name} can't be read: {error.Message}");
            return null;
        }
    }
}
