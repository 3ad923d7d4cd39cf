using Google.FlatBuffers;

namespace VelModule.TeamRef;

/// <summary>
/// Methods that read the fields of messages. Missing fields return 0, false or null. Invalid offsets throw an
/// <see cref="ArgumentException"/> when the field is read, because messages aren't validated beforehand.
/// </summary>
internal static class TableExtensions
{
    private const int OffsetSize = 4; // in bytes; lists store texts and tables as offsets

    public static bool ReadBool(this Table table, int slot) => table.Find(slot) is { } pos && table.bb.Get(pos) != 0;
    public static short ReadShort(this Table table, int slot) => table.Find(slot) is { } pos ? table.bb.GetShort(pos) : (short)0;
    public static int ReadInt(this Table table, int slot) => table.Find(slot) is { } pos ? table.bb.GetInt(pos) : 0;
    public static long ReadLong(this Table table, int slot) => table.Find(slot) is { } pos ? table.bb.GetLong(pos) : 0;
    public static string? ReadText(this Table table, int slot) => table.Find(slot) is { } pos ? table.__string(pos) : null;

    public static ArraySegment<byte>? ReadBytes(this Table table, int slot) =>
        table.FindVector(slot, 1) is var (start, length) ? table.bb.ToArraySegment(start, length) : (ArraySegment<byte>?)null;

    public static int ReadLength(this Table table, int slot, int size) => table.FindVector(slot, size)?.Length ?? 0;

    public static byte ReadByte(this Table table, int slot, int index) => table.FindElement(slot, 1, index) is { } pos ? table.bb.Get(pos) : (byte)0;

    public static string? ReadText(this Table table, int slot, int index) =>
        table.FindElement(slot, OffsetSize, index) is { } pos ? table.__string(pos) : null;

    /// <summary>Returns the position of a nested message (table) in a list.</summary>
    public static int? FindTable(this Table table, int slot, int index) =>
        table.FindElement(slot, OffsetSize, index) is { } pos ? table.__indirect(pos) : null;

    private static int? Find(this Table table, int slot) => table.__offset(slot) is var offset and not 0 ? table.bb_pos + offset : null;

    private static int? FindElement(this Table table, int slot, int size, int index)
    {
        if (table.FindVector(slot, size) is not var (start, length)) return null;
        ArgumentOutOfRangeException.ThrowIfNegative(index);
        ArgumentOutOfRangeException.ThrowIfGreaterThanOrEqual(index, length);
        return start + index * size;
    }

    private static (int Start, int Length)? FindVector(this Table table, int slot, int size)
    {
        if (table.__offset(slot) is not (var offset and not 0)) return null;
        var (start, length) = (table.__vector(offset), table.__vector_len(offset));
        if (length < 0 || start > table.bb.Length - (long)length * size) throw new ArgumentException("A list is longer than its message.");
        return (start, length);
    }
}
