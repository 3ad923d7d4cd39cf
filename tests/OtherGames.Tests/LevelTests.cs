namespace Custom.Tests;

/// <summary>Plays every level with special rules, including its views.</summary>
public sealed class LevelTests
{
    [TestCaseSource(nameof(Names))]
    public void Level_plays_without_errors(string name)
    {
        using var level = TrialLevel.Of(File.ReadAllText(Path.Combine(Folder, name + ".txt")), seed: 7);
        level.AssertPlaysOn();
    }

    private static string Folder => Path.Combine(AppContext.BaseDirectory, "trials");

    private static IEnumerable<string?> Names() => Directory.GetFiles(Folder).Select(Path.GetFileNameWithoutExtension).Order();
}
