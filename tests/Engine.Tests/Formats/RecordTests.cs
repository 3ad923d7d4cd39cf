using VelModule.Records;

namespace Dovudaz.Tests.Formats;

/// <summary>Byte format of binary level files, which old and new versions of the game must share.</summary>
public sealed class RecordTests
{
    private static readonly (string Bytes, Action<IRecordWriter> Write)[] Examples =
    [
        ("09000000 05000000 01", Pair),
        ("10000000 02000000 00000000 FFFFFFFF", writer => Kind(writer, null)),
        ("19000000 02000000 00000000 09000000 09000000 05000000 01", writer => Kind(writer, Pair)),
        ("01000000 10000000 02000000 00000000 FFFFFFFF", writer => writer.List([1], _ => Kind(writer, null))),
        ("00000000", writer => writer.List<int>(null, writer.Int)),
        ("02000000 6162", writer => writer.Text("ab")),
        ("02000000 C3A9", writer => writer.Text("é")),
        ("00000000", writer => writer.Text("")),
        ("FFFFFFFF", writer => writer.Text(null)),
        ("02000000 01000000 02000000", writer => writer.Ints([1, 2])),
        ("02000000 0100", writer => writer.Bools([true, false])),
        ("FFFFFFFF", writer => writer.Ints(null)),
        ("0000803F", writer => writer.Float(1)),
        ("FFFFFFFF", writer => writer.Enum(LineDirection.RANDOM)),
    ];

    private static readonly string[] Names = ["int", "bool", "later"];

    [TestCaseSource(nameof(Examples))]
    public void Values_are_written_as_the_expected_bytes((string Bytes, Action<IRecordWriter> Write) example)
    {
        BinaryRecordWriter writer = new();
        example.Write(writer);
        Assert.That(Convert.ToHexString(writer.ToArray()), Is.EqualTo(example.Bytes.Replace(" ", "")));
    }

    [TestCase("04000000", "0 False 7", TestName = "An empty record keeps the defaults")]
    [TestCase("08000000 05000000", "5 False 7", TestName = "An older record is shorter")]
    [TestCase("09000000 05000000 02", "5 True 7", TestName = "Any byte but 0 is true")]
    [TestCase("0D000000 05000000 01 03000000", "5 True 3", TestName = "The whole record")]
    [TestCase("11000000 05000000 01 03000000 09000000", "5 True 3", TestName = "A newer record is longer")]
    public void Records_of_older_and_newer_versions_can_be_read(string bytes, string expected)
    {
        var reader = Reader(bytes + "2A000000");
        Assert.That(reader.Record(ReadTriple), Is.EqualTo(expected));
        Assert.That(reader.Int(), Is.EqualTo(42), "reading continues after the record");
    }

    [TestCase("03000000", TestName = "A size smaller than itself")]
    [TestCase("FFFFFFFF", TestName = "A negative size")]
    [TestCase("10000000 05000000 01", TestName = "A size beyond the data")]
    [TestCase("06000000 05000000 01", TestName = "An item beyond its record")]
    public void Damaged_records_throw_InvalidDataException(string bytes) =>
        Assert.That(() => Reader(bytes).Record(ReadTriple), Throws.TypeOf<InvalidDataException>());

    [Test]
    public void Counts_are_checked_before_memory_is_allocated()
    {
        const string bytes = "FFFFFF7F 04000000";
        Assert.That(() => Reader(bytes).List(item => item.Record(_ => 0)), Throws.TypeOf<InvalidDataException>());
        Assert.That(() => Reader(bytes).Ints(), Throws.TypeOf<InvalidDataException>());
        Assert.That(() => Reader(bytes).Bools(), Throws.TypeOf<InvalidDataException>());
        Assert.That(() => Reader("FEFFFFFF").Text(), Throws.TypeOf<InvalidDataException>());
        Assert.That(Reader("FEFFFFFF").List(item => item.Int()), Is.Empty);
    }

    private static void Pair(IRecordWriter writer) => writer.Record(() =>
    {
        writer.Int(5);
        writer.Bool(true);
    });

    private static void Kind(IRecordWriter writer, Action<IRecordWriter>? payload) => writer.Record(() =>
    {
        writer.Int(2);
        writer.Int(0);
        writer.Payload(payload);
    });

    private static BinaryRecordReader Reader(string bytes) => new(Convert.FromHexString(bytes.Replace(" ", "")));

    private static string ReadTriple(IRecordReader items) =>
        $"{(items.TryMoveTo(Names[0]) ? items.Int() : 0)} {items.TryMoveTo(Names[1]) && items.Bool()} {(items.TryMoveTo(Names[2]) ? items.Int() : 7)}";
}
