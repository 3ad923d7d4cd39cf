using Coppermere.Content;
using VovUzorudid.Diagnostics;

namespace Data;

/// <summary>Master data that ships with the game, read when somebody first asks for it.</summary>
/// <param name="type">Of the node that holds all.</param>
/// <param name="postfix">Which set of the data; empty for the only one.</param>
public sealed class DataContainer(string type, string postfix = "")
{
    private DataNode? _instance;

    /// <summary>Null where it is missing or damaged.</summary>
    public DataNode? Data => _instance ??= LoadBinary();

    public void Reload() => _instance = LoadBinary();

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

    private DataNode? LoadBinary()
    {
        var path = $"Data.{type}{(postfix.Length > 0 ? "." : "")}{postfix}.bin";
        try
        {
            return Resources.Current.Bytes(path) is { } bytes ? DataBuilder.Deserialize(type, bytes) : null;
        }
        catch (InvalidDataException error)
        {
            Debugger.Error($"{path} is damaged: {error.Message}");
            return null;
        }
    }
}
