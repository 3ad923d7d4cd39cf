namespace Custom.Tests.Board;

/// <summary>
/// Every obstacle and every tenth level in play with its views, as somebody plays who takes the first move that the board
/// offers. The automatic player goes the whole road.
/// </summary>
public sealed class LevelTests
{
    private const int Moves = 12;

    [TestCaseSource(nameof(Sources))]
    public void Plays_on_without_an_error(string file)
    {
        using var level = Level.Of(File.ReadAllText(file), seed: 7);
        for (var move = 0; move < Moves; move++)
        {
            Assert.That(level.Settle(), $"the board never settles after move {move}");
            level.AssertPicturesMatch($"after move {move}");
            if (level.Session.GetInteractionInfo() is not { } next) break;
            level.Session.HandleUserInput(Array.ConvertAll(next.InputTiles, tile => level.Session.Tiles[tile.Index])); // found on a copy
        }
    }

    private static IEnumerable<TestCaseData> Sources()
    {
        var folder = TestContext.CurrentContext.TestDirectory;
        while (!Directory.Exists(Path.Combine(folder, "levels", "obstacles"))) folder = Path.GetDirectoryName(folder)!;
        return Directory.GetFiles(Path.Combine(folder, "levels"), "*0.txt")
            .Concat(Directory.GetFiles(Path.Combine(folder, "levels", "obstacles"), "*.txt", SearchOption.AllDirectories)).Order()
            .Select(file => new TestCaseData(file).SetArgDisplayNames(Path.GetFileNameWithoutExtension(file)));
    }
}
