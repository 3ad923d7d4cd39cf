using System.Text.Json.Nodes;
using Google.FlatBuffers;
using VelModule.TeamRef.EntryProtocol;

namespace VelModule.TeamRef.Tests;

/// <summary>Sample message from a server. Its bytes were created by the format's own compiler, not by our code.</summary>
public sealed class Sample
{
    private static readonly string Folder = Path.Combine(AppContext.BaseDirectory, "Messages/samples");

    private readonly string _name;

    private Sample(string file) => _name = Path.ChangeExtension(Path.GetRelativePath(Folder, file), null).Replace('\\', '/');

    public static IEnumerable<Sample> All => Directory.GetFiles(Folder, "*.json", SearchOption.AllDirectories).Select(file => new Sample(file));
    public static IEnumerable<Type> Tables => typeof(EntryReq).Assembly.GetTypes().Where(type => type.IsAssignableTo(typeof(IFlatbufferObject)));

    public Type Table => typeof(EntryReq).Assembly.GetType($"VelModule.TeamRef.{Path.GetDirectoryName(_name)}.{Path.GetFileName(_name).Split('.')[0]}")!;
    public JsonObject Values => JsonNode.Parse(File.ReadAllText(Path.Combine(Folder, _name + ".json")))!.AsObject();
    public byte[] Bytes => File.ReadAllBytes(Path.Combine(Folder, _name + ".bin"));

    public static object Open(Type table, byte[] bytes) =>
        table.GetMethod("GetRootAs" + table.Name, [typeof(ByteBuffer)])!.Invoke(null, [new ByteBuffer(bytes)])!;

    public override string ToString() => _name;
}
