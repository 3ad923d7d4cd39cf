namespace Custom.Tests.Pieces;

public sealed class PieceLooksTests
{
    private static readonly HashSet<string> Drawn =
        [.. Directory.GetFiles(ArtFolder(), "*.svg", SearchOption.AllDirectories).Select(file => Path.GetFileNameWithoutExtension(file))];

    [TestCaseSource(nameof(Known))]
    public void Every_picture_is_drawn(LegendRow row)
    {
        var look = PieceLooks.Of(row.Template);
        foreach (var name in look.Pictures.Append(look.Goal).OfType<string>())
        {
            for (var color = 0; color < 6; color++) Assert.That(Drawn, Does.Contain(LookWords.Fill(name, row.Template, new(color))));
        }
    }

    private static IEnumerable<TestCaseData> Known() =>
        Legend.Rows.Where(row => PieceLooks.Kinds.Contains(row.Template.Index)).Select(row => new TestCaseData(row).SetArgDisplayNames(row.Template.Index.ToString()));

    private static string ArtFolder()
    {
        var folder = TestContext.CurrentContext.TestDirectory;
        while (!Directory.Exists(Path.Combine(folder, "art", "board"))) folder = Path.GetDirectoryName(folder)!;
        return Path.Combine(folder, "art");
    }
}
