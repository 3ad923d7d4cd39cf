using System.Text;
using VelModule.Core;

namespace Coppermere.SpareParts.Tests;

public sealed class CsvTests
{
    [Test]
    public void Written_tables_are_read_back_unchanged()
    {
        string[][] table =
        [
            ["plain", "with, comma", "with \"quotes\"", "\""],
            [""],
            ["", "two\nlines", @"back\slash", @"\", " blanks "],
        ];

        var stream = new MemoryStream();
        using (var writer = new CsvFileWriter(stream))
            foreach (var row in table) writer.WriteRow(row);

        Assert.That(Read(stream.ToArray()), Is.EqualTo(table));
    }

    [TestCase("a,", "a")]
    [TestCase(",a", "", "a")]
    [TestCase("\"never, closed", "never, closed")]
    [TestCase("\"a\" dropped,b", "a", "b")]
    [TestCase(@"two\nlines", "two\nlines")]
    [TestCase("a\r\n\r\nbelow the table", "a")]
    public void Reads_tables_of_other_programs(string line, params string[] fields) =>
        Assert.That(Read(Encoding.UTF8.GetBytes(line + "\r\n")), Is.EqualTo(new[] { fields }));

    [Test]
    public void Line_breaks_are_read_back_as_line_feeds()
    {
        var stream = new MemoryStream();
        using (var writer = new CsvFileWriter(stream)) writer.WriteRow(["two\r\nlines", "and\rmore"]);
        Assert.That(Read(stream.ToArray()), Is.EqualTo(new[] { new[] { "two\nlines", "and\nmore" } }));
    }

    private static List<string[]> Read(byte[] text)
    {
        using var reader = new CsvFileReader(new MemoryStream(text));
        List<string[]> table = [];
        List<string> row = [];
        while (reader.ReadRow(row)) table.Add([.. row]);
        return table;
    }
}
