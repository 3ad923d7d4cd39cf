using System.Text;
using Coppermere.Content;
using Coppermere.Storage;
using VelModule.DataSetManager;

namespace Coppermere.Foundation.Tests;

public sealed class DataSetManagerTests
{
    private readonly Preferences _preferences = new();

    [TestCase(50, 50, "a", "MASTER")] // player "a" is in bucket 4 of 100
    [TestCase(50, 50, "c", "B")] // player "c" is in bucket 66 of 100
    [TestCase(0, 100, "a", "B")]
    [TestCase(0, 0, "c", "MASTER")]
    public void New_players_are_distributed_by_portion(int master, int other, string user, string postfix)
    {
        DataSet[] sets = [new("MASTER", master, true), new("B", other, true)];
        var table = new DataSetHandler(sets, UpdateOption.MergeToMaster);

        var manager = new DataSetManager(table, _preferences, user, isOldPlayer: false);
        Assert.That(manager.GetPostfix(), Is.EqualTo(postfix));
    }

    [TestCase(UpdateOption.MaintainDataSet, "C", "C")]
    [TestCase(UpdateOption.MaintainDataSet, "gone", "MASTER")]
    [TestCase(UpdateOption.MergeToMaster, "C", "MASTER")]
    [TestCase(UpdateOption.ShuffleAll, "C", "B")]
    public void Returning_players_keep_their_set_if_the_option_allows_it(UpdateOption option, string last, string postfix)
    {
        _preferences.SetString("LastDataSet", last);
        for (var start = 0; start < 2; start++)
        {
            var sets = Open(option);
            Assert.That(sets.CurrentSet.Postfix, Is.EqualTo(postfix));
            Assert.That(sets.GetPostfix(), Is.EqualTo(postfix));
        }
    }

    [Test]
    public void Manually_selected_set_applies_until_it_is_reset()
    {
        var sets = Open(UpdateOption.MergeToMaster);
        var listener = new Listener();
        sets.Subject.SubscribeSubjects(listener);

        sets.ManualPostfix = "C";
        Assert.That(new[] { sets.GetPostfix(), sets.GetPostfix(), sets.GetPostfix() }, Is.All.EqualTo("C"));
        Assert.That(Open(UpdateOption.MergeToMaster).GetPostfix(), Is.EqualTo("C"));

        sets.ManualPostfix = "c";
        Assert.That(sets.ManualPostfix, Is.Empty);
        Assert.That(sets.GetPostfix(), Is.EqualTo("MASTER"));
        Assert.That(listener.Changes, Is.EqualTo(new[] { "C", "MASTER" }));
    }

    [Test]
    public void Manually_selected_set_takes_precedence_over_the_players_own()
    {
        var sets = Open(UpdateOption.MergeToMaster);
        sets.ManualPostfix = "MASTER";
        sets.SetDataSet("C");
        Assert.That(sets.GetPostfix(), Is.EqualTo("MASTER"));
        sets.ManualPostfix = "";
        Assert.That(sets.GetPostfix(), Is.EqualTo("C"));
        sets.InitDataSet();
        Assert.That(sets.GetPostfix(), Is.EqualTo("B"));
    }

    [Test]
    public void Played_set_stays_after_an_update_of_the_game()
    {
        _preferences.SetString("LastDataSet", "B");
        _preferences.SetString("DataSet_ManualSet", "C");
        Assert.That(Open(UpdateOption.MaintainDataSet).GetPostfix(), Is.EqualTo("C"));

        _preferences.SetString("DataSet_ManualSet", "gone");
        var sets = Open(UpdateOption.MaintainDataSet);
        Assert.That((sets.GetPostfix(), sets.ManualPostfix), Is.EqualTo(("C", "")));
    }

    [TestCase("""{"dataSets":[{"postfix":"MASTER","portion":1,"isLevelSet":false}],"updateOption":2}""", 2)]
    [TestCase("""{"dataSets":[{"postfix":"B","portion":2,"isLevelSet":true}],"updateOption":2}""", 0)]
    [TestCase("""{"updateOption":2}""", 0)]
    [TestCase("""{"dataSets":[{"postfix":"MASTER"}],"updateOption":2}""", 2, TestName = "Missing values of a set are zero")]
    [TestCase("""{"dataSets":[{"postfix":"MASTER","portion":1},null],"updateOption":2}""", 0)]
    [TestCase("""{"dataSets":[{"postfix":"MASTER","portion":2000000000},{"postfix":"B","portion":2000000000}],"updateOption":2}""", 0)]
    [TestCase("no table", 0)]
    [TestCase(null, 0)]
    public void There_is_always_a_master_set_with_levels(string? text, int updateOption)
    {
        Dictionary<string, byte[]> contents = [];
        if (text is not null) contents["datasetmanager"] = Encoding.UTF8.GetBytes(text);
        var table = DataSetHandler.Load(Resources.InMemory(contents));

        Assert.That(table.DataSets, Is.EqualTo(new[] { table.Master }));
        Assert.That(table.Master.IsLevelSet);
        Assert.That((int)table.UpdateOption, Is.EqualTo(updateOption));
    }

    private DataSetManager Open(UpdateOption option)
    {
        var table = new DataSetHandler([new("MASTER", 0, true), new("B", 1, false), new("C", 0, true)], option);
        return new(table, _preferences, "a", isOldPlayer: true);
    }

    private sealed class Listener : IDataSetChanged
    {
        public List<string> Changes { get; } = [];

        public void OnDataSetChanged(DataSet dataSet) => Changes.Add(dataSet.Postfix);
    }
}
