using Custom;
using Dovudaz;
using Dovudaz.JsonSerializer;

namespace Coppermere.Levels.Tests;

/// <summary>Levels as a table, and back.</summary>
public sealed class TableTests
{
    private const string Level = "# A note\nmoves: 25\ngoal: destroy a 20\ncolors: a b c\n\nboard:\n+++\n???\n???\n";

    private string _before;

    [SetUp]
    public void MakeLevels()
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
    public void GoBack() => Directory.SetCurrentDirectory(_before);

    [Test]
    public void All_columns_keep_their_place()
    {
        CustomGameInitializer game = new();
        File.WriteAllText("levels/4.txt", "\n" + JsonSerializationManager.Write(LevelText.Read(Level, game), game)); // as other tools may write it
        var (rows, unread) = CustomLevelExporter.Export(LevelFile.NumberedIn("levels"));
        Assert.That(rows.Select(row => row.Count).Distinct().Count(), Is.EqualTo(1));
        Assert.That(rows.Skip(1).Select(row => string.Join(' ', row.Take(10))), Is.EqualTo(new[]
        {
            "1 FIRST 1 NORMAL 3 3 25 Strawberry 20 3", "3 SECOND 1 HARD 3 3 25   3", "4 SECOND 2 NORMAL 3 3 25 Strawberry 20 3",
        }));
        Assert.That(unread.Single(), Does.Contain("002.txt"));
    }

    [Test]
    public void Only_moves_come_back()
    {
        File.WriteAllText("table.csv", "Allowed Moves;Index\n25;3\n18;1\n");
        Assert.That(Table.Run(["--take", "table.csv"]), Is.Zero);
        Assert.That(File.ReadAllText("levels/001.txt"), Is.EqualTo(Level.Replace("25", "18")));
    }

    [Test]
    public void The_moves_of_another_folder_come_back_there()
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
    public void Another_author_changes_one_line()
    {
        Assert.That(Authors.Run(["1-2,4", "Mira $1"]), Is.EqualTo(1), "there is no level 4");
        Assert.That(File.ReadAllText("levels/001.txt"), Is.EqualTo(Level.Replace("moves:", "author: Mira $1\nmoves:")));
        Assert.That(Authors.Run(["1", "Ole"]), Is.Zero);
        Assert.That(File.ReadAllText("levels/001.txt"), Is.EqualTo(Level.Replace("moves:", "author: Ole\nmoves:")));
    }

    [TestCase("""{"author": null,"description":"author: Ada"}""", """{"author": "Mira \"M\"","description":"author: Ada"}""")]
    [TestCase("""{"author":"A \"}","width":3}""", """{"author":"Mira \"M\"","width":3}""")]
    [TestCase("""{"width":3}""", """{"author": "Mira \"M\"","width":3}""")]
    public void Data_get_their_author_as_data(string level, string expected)
    {
        File.WriteAllText("1.txt", level);
        Assert.That(Authors.Run(["1.txt", "Mira \"M\""]), Is.Zero);
        Assert.That(File.ReadAllText("1.txt"), Is.EqualTo(expected));
    }

    [TestCase("Index,Allowed Moves\n1,18\n3,many\n")]
    [TestCase("Index,Allowed Moves\n1,18\n9,20\n")]
    [TestCase("Index,Moves\n1,18\n")]
    [TestCase("")]
    public void A_table_with_a_mistake_changes_nothing(string table)
    {
        File.WriteAllText("table.csv", table);
        Assert.That(() => Table.Run(["--take", "table.csv"]), Throws.TypeOf<FormatException>());
        Assert.That(File.ReadAllText("levels/001.txt"), Is.EqualTo(Level));
    }

    [TestCase("--take")]
    [TestCase("--help")]
    public void An_option_is_no_file(string option)
    {
        Assert.That(() => Table.Run([option]), Throws.TypeOf<FormatException>());
        Assert.That(File.Exists(option), Is.False);
    }
}
