namespace Custom.Tests.Board;

/// <summary>
/// Every obstacle and every tenth level in play with its views, as somebody plays who takes the first move that the board
/// offers. The automatic player goes the whole road.
/// </summary>
public sealed class LevelTests
{
    [TestCaseSource(nameof(Sources))]
    public void Plays_on_without_an_error(string file)
    {
        using var level = Level.Of(File.ReadAllText(file), seed: 7);
        level.AssertPlaysOn();
    }

    private static IEnumerable<TestCaseData> Sources()
    {
        var folder = TestContext.CurrentContext.TestDirectory;
        while (!Directory.Exists(Path.Combine(folder, "levels", "obstacles"))) folder = Path.GetDirectoryName(folder)!;
        return Directory.GetFiles(Path.Combine(folder, "levels"), "*0.txt")
            .Concat(Directory.GetFiles(Path.Combine(folder, "levels", "obstacles"), "*.txt")).Order()
            .Select(file => new TestCaseData(file).SetArgDisplayNames(Path.GetFileNameWithoutExtension(file)));
    }
}
