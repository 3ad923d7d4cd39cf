using Custom;
using Dovudaz;
using Dovudaz.JsonSerializer;

namespace Coppermere.Levels.Tests;

/// <summary>Tests the commands that export and import levels as tables, and that change the authors of levels.</summary>
public sealed class TableTests
{
    private const string Level = "# A note\nmoves: 25\ngoal: destroy a 20\ncolors: a b c\n\nboard:\n+++\n???\n???\n";

    private string _before;

    [SetUp]
    public void CreateLevels()
    {
        _before = Directory.GetCurrentDirectory();
        Directory.SetCurrentDirectory(Directory.CreateTempSubdirectory().FullName);
        Directory.CreateDirectory("levels");
        File.WriteAllText("levels/ThemeInfo.json", """[{ "DisplayName": "FIRST", "LevelCount": 2 }, { "DisplayName": "SECOND", "LevelCount": 2 }]""");
        File.WriteAllText("levels/LevelsDifficulty.json", """{ "3": "HARD" }""");
        File.WriteAllText("levels/001.txt", Level);
        File.WriteAllText("levels/002.txt", "damaged");
        File.WriteAllText("levels/003.txt", Level.Replace("goal: destroy a 20\n", ""));
    }

    [TearDown]
    public void RestoreFolder() => Directory.SetCurrentDirectory(_before);

    [Test]
    public void Columns_stay_aligned()
    {
        CustomGameInitializer game = new();
        File.WriteAllText("levels/4.txt", "\n" + JsonSerializationManager.Write(LevelText.Read(Level, game), game)); // a JSON level, as other tools write it
        var (rows, errors) = CustomLevelExporter.Export(LevelFile.NumberedIn("levels"));
        Assert.That(rows.Select(row => row.Count).Distinct().Count(), Is.EqualTo(1));
        Assert.That(rows.Skip(1).Select(row => string.Join(' ', row.Take(10))), Is.EqualTo(new[]
        {
            "1 FIRST 1 NORMAL 3 3 25 Strawberry 20 3", "3 SECOND 1 HARD 3 3 25   3", "4 SECOND 2 NORMAL 3 3 25 Strawberry 20 3",
        }));
        Assert.That(errors.Single(), Does.Contain("002.txt"));
    }

    [Test]
    public void Only_moves_are_imported()
    {
        File.WriteAllText("table.csv", "Allowed Moves;Index\n25;3\n18;1\n");
        Assert.That(Table.Run(["--take", "table.csv"]), Is.Zero);
        Assert.That(File.ReadAllText("levels/001.txt"), Is.EqualTo(Level.Replace("25", "18")));
    }

    [Test]
    public void Moves_can_be_imported_into_another_folder()
    {
        CustomGameInitializer game = new();
        var level = JsonSerializationManager.Write(LevelText.Read(Level, game), game, isIndented: true);
        Directory.CreateDirectory("others");
        File.WriteAllText("others/1.txt", level);
        File.WriteAllText("table.csv", "Index,Allowed Moves\n1,18\n");
        Assert.That(Table.Run(["--take", "table.csv", "--from", "others"]), Is.Zero);
        Assert.That(File.ReadAllText("others/1.txt"), Is.EqualTo(level.Replace("\"allowedMove\": 25", "\"allowedMove\": 18")));
        Assert.That(File.ReadAllText("levels/001.txt"), Is.EqualTo(Level));
    }

    [Test]
    public void Changing_the_author_changes_one_line()
    {
        Assert.That(Authors.Run(["1-2,4", "Mira $1"]), Is.EqualTo(1), "there is no level 4");
        Assert.That(File.ReadAllText("levels/001.txt"), Is.EqualTo(Level.Replace("moves:", "author: Mira $1\nmoves:")));
        Assert.That(Authors.Run(["1", "Ole"]), Is.Zero);
        Assert.That(File.ReadAllText("levels/001.txt"), Is.EqualTo(Level.Replace("moves:", "author: Ole\nmoves:")));
    }

    [TestCase("""{"author": null,"description":"author: Ada"}""", """{"author": "Mira \"M\"","description":"author: Ada"}""")]
    [TestCase("""{"author":"A \"}","width":3}""", """{"author":"Mira \"M\"","width":3}""")]
    [TestCase("""{"width":3}""", """{"author": "Mira \"M\"","width":3}""")]
    public void Authors_are_escaped_in_JSON_files(string level, string expected)
    {
        File.WriteAllText("1.txt", level);
        Assert.That(Authors.Run(["1.txt", "Mira \"M\""]), Is.Zero);
        Assert.That(File.ReadAllText("1.txt"), Is.EqualTo(expected));
    }

    [TestCase("Index,Allowed Moves\n1,18\n3,many\n")]
    [TestCase("Index,Allowed Moves\n1,18\n9,20\n")]
    [TestCase("Index,Moves\n1,18\n")]
    [TestCase("")]
    public void Tables_with_errors_change_nothing(string table)
    {
        File.WriteAllText("table.csv", table);
        Assert.That(() => Table.Run(["--take", "table.csv"]), Throws.TypeOf<FormatException>());
        Assert.That(File.ReadAllText("levels/001.txt"), Is.EqualTo(Level));
    }

    [Test]
    public void Options_are_not_used_as_file_names()
    {
        Assert.That(() => Table.Run(["--take"]), Throws.TypeOf<FormatException>());
        Assert.That(File.Exists("--take"), Is.False);
    }
}
