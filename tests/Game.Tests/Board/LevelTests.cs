namespace Custom.Tests.Board;

/// <summary>Every level, and with them every obstacle, in play with its views, as somebody plays who takes the first move that the board offers.</summary>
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
            AssertNothingStaysBehind(level, move);
            if (level.Session.GetInteractionInfo() is not { } next) break;
            level.Session.HandleUserInput(Array.ConvertAll(next.InputTiles, tile => level.Session.Tiles[tile.Index])); // found on a copy
        }

        Assert.That(level.Errors, Is.Empty);
    }

    /// <summary>Drawn anew, everything looks as it did.</summary>
    private static void AssertNothingStaysBehind(Level level, int move)
    {
        level.Step(30);
        var before = Look();
        foreach (var tile in level.Session.Tiles)
            foreach (var entity in tile.Entities.ToArray()) level.View.OnUpdateEntity(tile, entity);
        level.Step(30);
        Assert.That(Look(), Is.EqualTo(before), $"after move {move}");

        string[] Look() =>
        [
            .. from tile in level.View.TileViews
               from view in tile.EntityViews
               select $"{tile.Tile} {view.Entity}: {string.Join(' ', view.Thing.FindAllBelow<Sprite>().Select(sprite => sprite.Picture?.Name))}",
        ];
    }

    private static IEnumerable<TestCaseData> Sources()
    {
        var folder = TestContext.CurrentContext.TestDirectory;
        while (!Directory.Exists(Path.Combine(folder, "levels", "obstacles"))) folder = Path.GetDirectoryName(folder)!;
        return Directory.GetFiles(Path.Combine(folder, "levels"), "*.txt", SearchOption.AllDirectories).Order()
            .Select(file => new TestCaseData(file).SetArgDisplayNames(Path.GetFileNameWithoutExtension(file)));
    }
}
