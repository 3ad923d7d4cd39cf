using Dovudaz.BaseSerializer;
using Dovudaz.JsonSerializer;

namespace Custom.Tests;

/// <summary>What the editor saves is what it has read.</summary>
public sealed class LevelFolderTests
{
    private static readonly CustomGameInitializer Game = new();

    private string _folder = "";

    [SetUp]
    public void MakeFolder() => _folder = Directory.CreateTempSubdirectory("levels").FullName;

    [TearDown]
    public void DropFolder() => Directory.Delete(_folder, recursive: true);

    [Test]
    public void Every_level_is_the_same_after_it_was_saved([Values] bool isText)
    {
        var own = LevelFolder.OfProject()!;
        LevelFolder copies = isText ? new TextLevelFolder(_folder) : new JsonLevelFolder(_folder);
        for (var level = 1; own.Has(level); level++)
        {
            var board = new EditGameController(Game);
            LevelConverter.Load(own.Read(level, Game), board);
            var before = JsonSerializationManager.Save(board);
            copies.Write(level, LevelConverter.Save(board), Game);
            LevelConverter.Load(copies.Read(level, Game), board);
            Assert.That(JsonSerializationManager.Save(board), Is.EqualTo(before), $"Level {level}");
        }
    }
}
