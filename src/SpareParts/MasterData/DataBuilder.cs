using System.Buffers.Binary;
using System.Text;

namespace Data;

/// <summary>Converts master data to bytes and back, in the format of protocol buffers.</summary>
public static class DataBuilder
{
    // Wire types: numbers with which the format tells how a value is stored.
    private const int Number = 0;
    private const int EightBytes = 1;
    private const int Text = 2; // for texts, nodes and packed lists of numbers
    private const int FourBytes = 5;

    // Constructors of the node types that have their own class.
    private static readonly Dictionary<string, Func<DataNode>> KnownTypes = new()
    {
        [nameof(Root)] = () => new Root(),
        [nameof(GameData)] = () => new GameData(),
        [nameof(Theme)] = () => new Theme(),
        [nameof(Episode)] = () => new Episode(),
        [nameof(Level)] = () => new Level(),
    };

    /// <param name="keepsZeros">
    /// Also writes single values of zero. Otherwise, they are read back as the initial value of their field, which isn't always zero.
    /// </param>
    public static byte[] Serialize(DataNode node, bool keepsZeros = false)
    {
        var bytes = new MemoryStream();
        foreach (var field in Field.Table[node.TypeName].Values)
        {
            if (node.Find(field) is not { } value) continue;
            if (value is List<object> list)
            {
                foreach (var element in list) Write(bytes, field, element, keepsZeros);
            }
            else if (keepsZeros || value is not (0 or false or 0f)) Write(bytes, field, value, keepsZeros);
        }
        return bytes.ToArray();
    }

    /// <summary>Skips unknown fields. Throws an <see cref="InvalidDataException"/> if the bytes are damaged.</summary>
    /// <param name="node">Existing node to fill. Null creates a new one.</param>
    public static DataNode Deserialize(string type, ReadOnlySpan<byte> bytes, DataNode? node = null)
    {
        node ??= Make(type);
        while (!bytes.IsEmpty)
        {
            var tag = ReadNumber(ref bytes);
            var wireType = (int)(tag & 7);
            var content = wireType switch
            {
                Number => default,
                EightBytes => Take(ref bytes, 8),
                Text => Take(ref bytes, (int)Math.Min(ReadNumber(ref bytes), int.MaxValue)),
                FourBytes => Take(ref bytes, 4),
                _ => throw new InvalidDataException($"Unknown wire type {wireType}."),
            };
            var number = wireType == Number ? (int)ReadNumber(ref bytes) : 0;
            if (!Field.Table[type].TryGetValue((int)(tag >> 3), out var field)) continue;
            if (wireType == Text && field is { IsMany: true, Type: "int" or "bool" })
                while (!content.IsEmpty) node.Add(field.Name, Read(field, (int)ReadNumber(ref content), default, null));
            else if (field.IsMany) node.Add(field.Name, Read(field, number, content, null));
            else node.Set(field.Name, Read(field, number, content, node.Find(field) as DataNode));
        }
        return node;
    }

    internal static DataNode Make(string type) => KnownTypes.TryGetValue(type, out var make) ? make() : new(type);

    private static void Write(MemoryStream bytes, Field field, object value, bool keepsZeros)
    {
        var content = value switch
        {
            string text => Encoding.UTF8.GetBytes(text),
            DataNode node => Serialize(node, keepsZeros),
            _ => null,
        };
        WriteNumber(bytes, (ulong)field.Number << 3 | (uint)(content is not null ? Text : value is float ? FourBytes : Number));
        if (content is not null)
        {
            WriteNumber(bytes, (ulong)content.Length);
            bytes.Write(content);
        }
        else if (value is float real) bytes.Write(BitConverter.GetBytes(real));
        else WriteNumber(bytes, value is true ? 1 : value is int number ? (ulong)(long)number : 0);
    }

    private static object Read(Field field, int number, ReadOnlySpan<byte> content, DataNode? node) => field.Type switch
    {
        "int" => number,
        "bool" => number != 0,
        "float" => content.Length >= 4 ? BinaryPrimitives.ReadSingleLittleEndian(content) : throw new InvalidDataException($"{field.Name} isn't a float."),
        "text" => Encoding.UTF8.GetString(content),
        _ => Deserialize(field.Type, content, node),
    };

    private static ReadOnlySpan<byte> Take(ref ReadOnlySpan<byte> bytes, int count)
    {
        if (count > bytes.Length) throw new InvalidDataException("The data ends too early.");
        var taken = bytes[..count];
        bytes = bytes[count..];
        return taken;
    }

    // Seven bits in each byte, lowest first. The eighth bit is set if more bytes follow.
    private static ulong ReadNumber(ref ReadOnlySpan<byte> bytes)
    {
        var number = 0ul;
        for (var shift = 0; shift < 70; shift += 7)
        {
            var part = Take(ref bytes, 1)[0];
            number |= (ulong)(part & 0x7F) << shift;
            if (part < 0x80) return number;
        }
        throw new InvalidDataException("A number is longer than ten bytes.");
    }

    private static void WriteNumber(MemoryStream bytes, ulong number)
    {
        for (; number >= 0x80; number >>= 7) bytes.WriteByte((byte)(number | 0x80));
        bytes.WriteByte((byte)number);
    }
}
