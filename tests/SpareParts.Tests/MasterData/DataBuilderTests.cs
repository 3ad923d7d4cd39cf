using Data;
using Level = Data.Level;

namespace Coppermere.SpareParts.Tests.MasterData;

public sealed class DataBuilderTests
{
    [Test]
    public void Serialized_data_is_read_back_unchanged()
    {
        var blocker = new DataNode("ImpressionInfo");
        blocker.Set("interval", -3);
        var level = new Level();
        level.Add("panels", 0, 300, 7);
        level.Add("startPieces", true, false);
        level.Add("blockerInfos", blocker);
        level.Set("givenTime", 2.5f);
        level.Set("author", "baker");
        level.Set("isBossGame", true);
        var theme = new Theme();
        theme.Add("levels", level, new Level());
        var root = new Root();
        root.Add("themes", theme);

        var levels = ((Root)DataBuilder.Deserialize("Root", DataBuilder.Serialize(root))).Themes[0].Levels;
        var (read, blockerRead) = (levels[0], levels[0].GetAll<DataNode>("blockerInfos")[0]);
        Assert.That(levels, Has.Count.EqualTo(2));
        Assert.That(read.GetAll<int>("panels"), Is.EqualTo(new[] { 0, 300, 7 }));
        Assert.That(read.GetAll<bool>("startPieces"), Is.EqualTo(new[] { true, false }));
        Assert.That((blockerRead.Get<int>("interval"), blockerRead.Get<int>("minCount")), Is.EqualTo((-3, 1)), "a missing value has its initial value");
        Assert.That((read.Get<float>("givenTime"), read.Get<string>("author"), read.Get<bool>("isBossGame"), read.Get<int>("allowedMoves")),
            Is.EqualTo((2.5f, "baker", true, 0)));
    }

    // In a stored level, field 2 holds the panels. Field 9 isn't used.
    [TestCase(new byte[] { 0x12, 3, 1, 2, 3, 0x10, 4, 0x10, 5 }, "1 2 3 4 5", TestName = "Combines packed and single numbers in one list")]
    [TestCase(new byte[] { 0x48, 1, 0x4A, 2, 8, 8, 0x10, 4 }, "4", TestName = "Skips unknown fields")]
    public void Reads_data_of_other_programs(byte[] bytes, string panels) =>
        Assert.That(string.Join(' ', DataBuilder.Deserialize("Level", bytes).GetAll<int>("panels")), Is.EqualTo(panels));

    [TestCase(new byte[] { 0x12, 3, 1 })]
    [TestCase(new byte[] { 0x10 })]
    [TestCase(new byte[] { 0x13, 1 })]
    [TestCase(new byte[] { 0xE0, 8, 1 })] // a float that was stored as an int
    public void Damaged_data_throws_an_exception(byte[] bytes) => Assert.Throws<InvalidDataException>(() => DataBuilder.Deserialize("Level", bytes));
}
