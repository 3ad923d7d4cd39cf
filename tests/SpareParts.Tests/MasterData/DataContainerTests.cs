using Coppermere.Content;
using Data;
using Level = Data.Level;

namespace Coppermere.SpareParts.Tests.MasterData;

public sealed class DataContainerTests
{
    [Test]
    public void Each_data_set_has_its_own_file_and_damaged_files_are_ignored()
    {
        var before = Resources.Current;
        var level = new Level();
        level.Set("author", "baker");
        Resources.Current = Resources.InMemory(new Dictionary<string, byte[]>
        {
            ["Data.Level.MASTER.bin"] = DataBuilder.Serialize(level),
            ["Data.Level.bin"] = [0x12, 3, 1],
        });

        Assert.That(new DataContainer<Level>("MASTER").Data?.Get<string>("author"), Is.EqualTo("baker"));
        Assert.That(new DataContainer<Level>().Data, Is.Null);
        Assert.That(new DataContainer<Level>("B").Data, Is.Null);
        Resources.Current = before;
    }

    [Test]
    public void Text_files_are_packed_for_players()
    {
        var (before, folder) = (Resources.Current, Directory.CreateTempSubdirectory());
        var level = new Level();
        level.Set("author", "baker");
        level.Set("givenTime", 2.5f);
        level.Add("panels", 0, 300);
        level.Add("startPieces", true, false);
        var blocker = new DataNode("ImpressionInfo");
        blocker.Set("minCount", 0);
        level.Add("blockerInfos", blocker);

        var container = new DataContainer<Level>("MASTER") { Folder = folder.FullName };
        Assert.That(container.Load()?.Get<string>("author"), Is.Null, "there is no text file yet");
        container.Save(level);
        container.SaveBinary(container.Load()!);
        Resources.Current = Resources.InFolder(Path.Combine(folder.FullName, "Data", "Resources"));
        var packed = new DataContainer<Level>("MASTER").Data!;
        Assert.That(DataBuilder.Serialize(packed), Is.EqualTo(DataBuilder.Serialize(level)));
        Assert.That(packed.GetAll<DataNode>("blockerInfos")[0].Get<int>("minCount"), Is.Zero, "the initial value would be 1");

        var (text, damaged) = (Path.Combine(folder.FullName, "Data", "text", "MASTER", "Data.Level.txt"), Path.Combine(folder.FullName, "damaged"));
        foreach (var mistake in new[] { """{ "author": 3 }""", """{ "author": "baker", "author": "cook" }""" })
        {
            File.WriteAllText(text, mistake);
            Assert.That(container.Load(), Is.Null, mistake);
        }
        File.WriteAllBytes(damaged, [0x12, 3, 1]);
        container.LoadBinaryFromFile(damaged);
        Assert.That(container.Data?.Get<string>("author"), Is.EqualTo("baker"));
        Resources.Current = before;
    }

    [Test]
    public void Records_with_a_key_are_saved_and_loaded_together()
    {
        var (resources, preferences) = (Resources.Current, Preferences.Current);
        Preferences.Current = new();
        var (level, theme) = (new Level(), new Theme());
        level.Set("key", "level-1");
        theme.Set("key", "theme-1");
        theme.Add("levels", level, new Level());
        Resources.Current = Resources.InMemory(new Dictionary<string, byte[]> { ["Data.Theme.bin"] = DataBuilder.Serialize(theme) });
        var container = new DataContainer<Theme>();
        var data = container.Data!;
        container.LoadBinaryFromFile(Path.GetTempPath()); // a folder can't be read, so the current data and its records stay

        foreach (var played in data.Levels) played.Context.Grade = 3;
        ContextPool.SaveAllContext();
        data.Levels[0].Context.Grade = 1;
        ContextPool.LoadAllContext();

        Assert.That(data.Levels.Select(played => played.Context.Grade), Is.EqualTo(new[] { 3, 0 }));
        Assert.That(Preferences.Current.GetString("level-1"), Does.StartWith("""{"Grade":3,"Score":0,"Cleared":false,"""));
        Assert.That(Preferences.Current.GetString(""), Is.Null.Or.Empty);
        Assert.That(data.LoadContext(), Is.False, "the record of the theme was never used");
        (Resources.Current, Preferences.Current) = (resources, preferences);
    }
}
