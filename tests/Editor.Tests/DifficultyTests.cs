using Coppermere.Player;
using Dovudaz.View;

namespace Custom.Tests;

/// <summary>Difficulty that players see, and where it is stored.</summary>
public sealed class DifficultyTests
{
    private const string Table = "{\n  \"30\": \"HARD\",\n  \"40\": \"VERY_HARD\"\n}\n";

    private static readonly CustomGameInitializer Game = new();

    private string _folder;
    private GameStage _screen;

    private string TableFile => Path.Combine(_folder, "LevelsDifficulty.json");

    [SetUp]
    public void Open()
    {
        _screen = new();
        var popups = new Thing("Popups", new Canvas());
        _screen.World.Scenes.Active.Root.Add(popups);
        PopupUtility.OpenIn(popups);
        _folder = Directory.CreateTempSubdirectory("levels").FullName;
        foreach (var name in new[] { "001", "030" }) File.Copy(LevelFolder.OfProject()!.FileOf(1), Path.Combine(_folder, name + ".txt"));
        File.WriteAllText(TableFile, Table);
    }

    [TearDown]
    public void Close() => _screen.Dispose();

    [TestCase("{\n  '30': 'HARD',\n  '40': 'HARD'\n}\n", 30, Difficulty.VERY_HARD, "{\n  '30': 'VERY_HARD',\n  '40': 'HARD'\n}\n")]
    [TestCase("{\n  '30': 'HARD',\n  '40': 'HARD'\n}\n", 30, Difficulty.NORMAL, "{\n  '40': 'HARD'\n}\n")]
    [TestCase("{\n  '30': 'HARD',\n  '40': 'HARD'\n}\n", 40, Difficulty.NORMAL, "{\n  '30': 'HARD'\n}\n")]
    [TestCase("{\n  '30': 'HARD',\n  '40': 'HARD'\n}\n", 4, Difficulty.HARD, "{\n  '4': 'HARD',\n  '30': 'HARD',\n  '40': 'HARD'\n}\n")]
    [TestCase("{\r\n\t'30' : 1, '40':2 }", 35, Difficulty.HARD, "{\r\n\t'30' : 1, '35': 'HARD',\r\n\t'40':2 }")]
    [TestCase("{\n  '30': 'HARD'\n}\n", 300, Difficulty.HARD, "{\n  '30': 'HARD',\n  '300': 'HARD'\n}\n")]
    [TestCase("{\n  '30': 'HARD'\n}\n", 3, Difficulty.NORMAL, "{\n  '30': 'HARD'\n}\n")]
    [TestCase("{\n  '30': 'HARD'\n}\n", 30, Difficulty.NORMAL, "{}\n")]
    [TestCase("{}\n", 30, Difficulty.HARD, "{\n  '30': 'HARD'\n}\n")]
    [TestCase("{'30':1,'30':2}", 30, Difficulty.NORMAL, "{}")]
    public void Changing_a_difficulty_changes_one_row_of_the_table(string table, int level, Difficulty difficulty, string expected)
    {
        var changed = LevelTables.Change(table.Replace('\'', '"'), level, difficulty);
        Assert.That(changed, Is.EqualTo(expected.Replace('\'', '"')));
        Assert.That(LevelDifficultyHelper.Read(changed).GetValueOrDefault(level), Is.EqualTo(difficulty));
    }

    [Test]
    public void Saving_a_level_writes_its_difficulty_and_keeps_all_other_rows()
    {
        var (files, other) = (OpenLevel(30), OpenLevel(1));
        var text = File.ReadAllText(files.FileName);
        Assert.That((files.Difficulty.Value, other.Difficulty.Value), Is.EqualTo((Difficulty.HARD, Difficulty.NORMAL)));
        Select(files, Difficulty.VERY_HARD);
        Select(other, Difficulty.HARD);
        Assert.That(File.ReadAllText(TableFile), Is.EqualTo(Table), "not saved yet");
        files.WriteDraft();
        Assert.That(OpenLevel(30).Difficulty.Value, Is.EqualTo(Difficulty.VERY_HARD), "stored in the draft");

        Assert.That((files.SaveLevel().Result, other.SaveLevel().Result), Is.EqualTo((true, true)));
        Assert.That(File.ReadAllText(TableFile), Is.EqualTo(Table.Replace("{\n  \"30\": \"HARD\"", "{\n  \"1\": \"HARD\",\n  \"30\": \"VERY_HARD\"")));
        Assert.That(File.ReadAllText(files.FileName), Is.EqualTo(text));

        File.WriteAllText(TableFile, Table);
        files.ReloadIfChanged();
        Assert.That((files.Difficulty.Value, files.IsSaved), Is.EqualTo((Difficulty.HARD, true)));
        files.Level.Modified = true;
        File.WriteAllText(TableFile, "{}");
        Assert.That((files.SaveLevel().Result, File.ReadAllText(TableFile)), Is.EqualTo((true, "{}")), "only selected difficulties are written");
    }

    [Test]
    public void A_damaged_table_is_not_changed_and_the_level_stays_unsaved()
    {
        const string Conflict = "<<<<<<<\n" + Table;
        var files = OpenLevel(1);
        Select(files, Difficulty.HARD);
        File.WriteAllText(TableFile, Conflict);
        Assert.That((files.SaveLevel().Result, files.IsSaved, File.ReadAllText(TableFile)), Is.EqualTo((false, false, Conflict)));
        Assert.That(OpenLevel(30).Difficulty.Fault, Does.StartWith(TableFile));
        File.WriteAllText(TableFile, Table);
        Assert.That((files.SaveLevel().Result, OpenLevel(1).Difficulty.Value), Is.EqualTo((true, Difficulty.HARD)));
    }

    [Test]
    public void Without_a_table_the_level_stores_its_difficulty_and_takes_it_to_another_folder()
    {
        File.Delete(TableFile);
        var files = OpenLevel(1);
        Select(files, Difficulty.VERY_HARD);
        Assert.That((files.SaveLevel().Result, OpenLevel(1).Difficulty.Value, File.Exists(TableFile)), Is.EqualTo((true, Difficulty.VERY_HARD, false)));

        // a set of levels has no table of its own, but uses the one two folders above
        var set = Directory.CreateDirectory(Path.Combine(_folder, "sets", "B")).FullName;
        File.WriteAllText(TableFile, Table);
        files.SavePath = set;
        Assert.That(files.SaveLevel().Result, Is.True);
        Assert.That(LevelDifficultyHelper.Read(File.ReadAllText(TableFile))[1], Is.EqualTo(Difficulty.VERY_HARD));
        var setting = files.Level.EditGameController.GetGlobalSetting<DifficultyGlobalSetting>(GlobalSettingIndex.DIFFICULTY)!;
        Assert.That(setting.Parameter.VeryHard, Is.False, "the difficulty is stored only in the table");
    }

    [Test]
    public void The_editor_knows_which_levels_have_tutorials()
    {
        File.WriteAllText(Path.Combine(_folder, "TutorialDataMaster.json"), """{ "tutorialDataList": [{ "levelIndex": 30, "type": "PLAY" }] }""");
        Assert.That((OpenLevel(1).Difficulty.HasTutorial, OpenLevel(30).Difficulty.HasTutorial), Is.EqualTo((false, true)));
    }

    private static void Select(LevelFileManager files, Difficulty difficulty)
    {
        files.Difficulty.Value = difficulty;
        files.Level.Modified = true;
    }

    private LevelFileManager OpenLevel(int level)
    {
        var files = new LevelFileManager(new(new(Game)), LevelFolder.At(_folder));
        files.LoadLevel(level);
        return files;
    }
}
