using System.Net;
using VelModule.Network;

namespace VelModule.Probeboard.Tests.Runs;

/// <summary>Writes table rows to CSV files, through a local copy of the online spreadsheet service.</summary>
public sealed class SheetTests : ServicesFixture
{
    private readonly GoogleSheetManager _sheets = new("tests");
    private LocalSheets _local;

    [SetUp]
    public void Open()
    {
        Configure("""{ "hosts": { "sheets.coppermere.invalid": "sheets" } }""");
        _local = new(Directory.CreateTempSubdirectory().FullName);
        LocalServers.Add("sheets", _local.Answer);
    }

    [TestCase("a,b\n1,\"2,\"\"x\"\"\n3\"\n", "a|b/1|2,\"x\"\n3", TestName = "A cell with commas, quotes and line breaks")]
    [TestCase("a;b\r\n1;2,5\r\n", "a|b/1|2,5", TestName = "Semicolons and decimal commas")]
    [TestCase("a,b\n1,2", "a|b/1|2", TestName = "No line break after the last row")]
    [TestCase("a,b\n1,2\n3", "a|b/1|2", TestName = "Last row cut off between cells")]
    [TestCase("a,b\n1,2\n3,\"4", "a|b/1|2", TestName = "Last row cut off inside a cell")]
    public void Csv_text_is_parsed(string text, string expected) =>
        Assert.That(string.Join('/', Csv.Read(text).Select(row => string.Join('|', row))), Is.EqualTo(expected));

    [TestCase("level,goal,user\n11,1,1\n12,3.5,4\n", 12, ExpectedResult = "Goal: 3.5   User: 4")]
    [TestCase("level;goal;user\n12;3,5;4\n", 12, ExpectedResult = "Goal: 3.5   User: 4", Description = "Semicolons and decimal commas")]
    [TestCase("12,3.5,4,5\n", 12, ExpectedResult = "Goal: -   User: -")]
    public string Expected_and_actual_losses_are_read_from_a_table(string table, int level)
    {
        FailCountForDisplayManager.FilePath = Path.GetTempFileName();
        File.WriteAllText(FailCountForDisplayManager.FilePath, table);
        return FailCountForDisplayManager.GetText(level);
    }

    [Test]
    public void Rows_are_appended_to_an_existing_sheet()
    {
        var first = new SolverResultLogger("tests", "Sheet:1/2", new Line("head", "b"));
        // rows can be added before the sheet has been created
        Task<bool>[] writes = [first.Add(new Line("1", "x")), first.Add(new Line("2", "y, z"), new Line("3", null))];
        Assert.That(Await(Task.WhenAll(writes)), Is.All.True);
        File.AppendAllText(_local.FileOf("tests", "Sheet:1/2"), "4,\"cut o"); // simulates a crash while a row is written
        Assert.That(Await(new SolverResultLogger("tests", "Sheet:1/2", new Line("head", "b")).Add(new Line("5", ""))));
        Assert.That(File.ReadAllText(_local.FileOf("tests", "Sheet:1/2")), Is.EqualTo("head,b\n1,x\n2,\"y, z\"\n3,\n5,\n"));
        Assert.That(Await(_sheets.GetSheetNames()), Is.EqualTo(new[] { "Sheet:1/2" }));
    }

    [Test]
    public void Cells_are_written_and_read_by_position()
    {
        Await(_sheets.CreateSheet("a"));
        Await(_sheets.SetRange("a", 2, 2, [["b2", "c2"], ["b3", null]]));
        Await(_sheets.SetColumn("a", 1, 4, ["d1", "d2"]));
        Await(_sheets.SetValue("a", 3, 3, "c3"));
        Assert.That(Await(_sheets.GetRange("a", 1, 2, 3, 3)), Is.EqualTo(new[] { new[] { "", "", "d1" }, ["b2", "c2", "d2"], ["b3", "c3", ""] }));
        Assert.That(Await(_sheets.GetColumn("a", 2, 3, 3)), Is.EqualTo(new[] { "c2", "c3", "" }));
        Assert.That((Await(_sheets.GetFirstEmptyRow("a")), Await(_sheets.HasSheet("b"))), Is.EqualTo((4, false)));
    }

    [Test]
    public void Refused_requests_throw_an_exception()
    {
        Assert.That(() => Await(_sheets.SetRow("missing", 1, 1, ["x"])), Throws.TypeOf<HttpRequestException>().With.Message.Contains("missing"));
        Await(_sheets.CreateSheet("a"));
        Assert.That(() => Await(_sheets.CreateSheet("a")), Throws.TypeOf<HttpRequestException>());
    }

    [TestCase("slow", 16)]
    [TestCase("broken", 0)]
    [TestCase("page", 0)]
    public void Writing_rows_fails_without_a_spreadsheet_service(string server, float seconds)
    {
        LocalServers.Add("page", (_, _) => LocalServers.Text("<html>"));
        Configure($$"""{ "hosts": { "sheets.coppermere.invalid": "{{server}}" } }""");
        Assert.That(Await(new SolverResultLogger("tests", "a", new Line("head", "")).Add(new Line("1", "")), seconds), Is.False);
    }

    private sealed record Line(params string?[] Cells) : IBaseSheetData
    {
        public string?[] GetValue() => Cells;
    }
}
