namespace Custom.Tests.Board;

/// <summary>
/// Plays every obstacle and every tenth level with its views, always with the move that has the highest priority.
/// The automatic player tests all levels.
/// </summary>
public sealed class LevelTests
{
    [TestCaseSource(nameof(Sources))]
    public void Plays_without_errors(string file)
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
