using System.Formats.Nrbf;
using System.Reflection;
using System.Runtime.Serialization;
using System.Text;

namespace Tarnwick.MultiPlayer;

/// <summary>
/// Converts messages to bytes: a command, followed by an object in the format [MS-NRBF]. Accepts only integers, texts and the
/// given records, so that no message can create any other object.
/// </summary>
/// <param name="records">Types of positional records.</param>
internal sealed class MatchFormat(IEnumerable<Type> records)
{
    private const int Root = 1; // ID of the outermost object; the objects inside get the following IDs
    private const int Library = 1_000; // ID of the library that all records belong to

    // Record types of the format [MS-NRBF], followed by its codes for the member types object and int.
    private const byte Header = 0;
    private const byte SystemClass = 4;
    private const byte Class = 5;
    private const byte Text = 6;
    private const byte Number = 8;
    private const byte Null = 10;
    private const byte End = 11;
    private const byte LibraryName = 12;
    private const byte AnyObject = 2;
    private const byte Int32 = 8;

    private readonly Dictionary<string, ConstructorInfo> _records = records.ToDictionary(type => type.FullName!, type => type.GetConstructors()[0]);

    public byte[] Write(PACKET command, object message)
    {
        var bytes = new MemoryStream();
        using var writer = new BinaryWriter(bytes);
        writer.Write((byte)command);
        writer.Write(Header);
        foreach (var part in new[] { Root, -1, 1, 0 }) writer.Write(part); // root ID, header ID, and version 1.0 of the format
        writer.Write(LibraryName);
        writer.Write(Library);
        writer.Write("Coppermere");
        var next = Root;
        if (message is int number) WriteRoot(writer, number);
        else Write(writer, message, ref next);
        writer.Write(End);
        return bytes.ToArray();
    }

    /// <summary>Returns null and logs an error if the bytes are invalid.</summary>
    public (PACKET Command, object Message)? Read(byte[] bytes)
    {
        try
        {
            using var stream = new MemoryStream(bytes);
            var command = (PACKET)stream.ReadByte();
            return (command, Restore(NrbfDecoder.Decode(stream))!);
        }
        catch (Exception error) when (error is SerializationException or IOException or ArgumentException or KeyNotFoundException
            or NotSupportedException or DecoderFallbackException)
        {
            Debugger.Error($"Match: a message can't be read: {error.Message}");
            return null;
        }
    }

    // A number that isn't part of a record is stored as an object of its own.
    private static void WriteRoot(BinaryWriter writer, int number)
    {
        writer.Write(SystemClass);
        WriteNames(writer, Root, "System.Int32", ["m_value"]);
        writer.Write((byte)0);
        writer.Write(Int32);
        writer.Write(number);
    }

    private static void WriteNames(BinaryWriter writer, int id, string name, string[] members)
    {
        writer.Write(id);
        writer.Write(name);
        writer.Write(members.Length);
        foreach (var member in members) writer.Write(member);
    }

    private void Write(BinaryWriter writer, object? value, ref int next)
    {
        switch (value)
        {
            case null:
                writer.Write(Null);
                break;
            case int number:
                writer.Write(Number);
                writer.Write(Int32);
                writer.Write(number);
                break;
            case string text:
                writer.Write(Text);
                writer.Write(next++);
                writer.Write(text);
                break;
            default:
                WriteRecord(writer, value, ref next);
                break;
        }
    }

    private void WriteRecord(BinaryWriter writer, object record, ref int next)
    {
        var type = record.GetType();
        string[] members = [.. _records[type.FullName!].GetParameters().Select(parameter => parameter.Name!)];
        writer.Write(Class);
        WriteNames(writer, next++, type.FullName!, members);
        foreach (var _ in members) writer.Write(AnyObject);
        writer.Write(Library);
        foreach (var member in members) Write(writer, type.GetProperty(member)!.GetValue(record), ref next);
    }

    private object? Restore(object? value) => value switch
    {
        null or int or string => value,
        PrimitiveTypeRecord { Value: int or string } primitive => primitive.Value,
        ClassRecord found when _records.TryGetValue(found.TypeName.FullName, out var constructor) =>
            constructor.Invoke([.. constructor.GetParameters().Select(parameter => Restore(found.GetRawValue(parameter.Name!)))]),
        _ => throw new SerializationException($"{value} isn't expected."),
    };
}
