using Coppermere.Content;
using Data;

namespace Coppermere.Foundation.Tests.MasterData;

public sealed class DataContainerTests
{
    [Test]
    public void Each_set_of_the_data_has_its_file_and_a_damaged_one_counts_as_none()
    {
        var before = Resources.Current;
        var level = new DataNode("Level");
        level.Set("author", "baker");
        Resources.Current = Resources.InMemory(new Dictionary<string, byte[]>
        {
            ["Data.Level.MASTER.bin"] = DataBuilder.Serialize(level),
            ["Data.Level.bin"] = [0x12, 3, 1],
        });

        Assert.That(new DataContainer("Level", "MASTER").Data?.Get<string>("author"), Is.EqualTo("baker"));
        Assert.That(new DataContainer("Level").Data, Is.Null);
        Assert.That(new DataContainer("Level", "B").Data, Is.Null);
        Resources.Current = before;
    }
}
