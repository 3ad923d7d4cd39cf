using Data;
using Level = Data.Level;

namespace Coppermere.SpareParts.Tests.MasterData;

public sealed class DataBuilderTests
{
    [Test]
    public void All_comes_back_as_it_was()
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
        Assert.That((blockerRead.Get<int>("interval"), blockerRead.Get<int>("minCount")), Is.EqualTo((-3, 1)), "what isn't stored has its initial value");
        Assert.That((read.Get<float>("givenTime"), read.Get<string>("author"), read.Get<bool>("isBossGame"), read.Get<int>("allowedMoves")),
            Is.EqualTo((2.5f, "baker", true, 0)));
    }

    // Field 2 holds the panels, 229 the author; 9 is not used.
    [TestCase(new byte[] { 0x12, 3, 1, 2, 3, 0x10, 4, 0x10, 5 }, "1 2 3 4 5", TestName = "Numbers in one piece and single ones make one list")]
    [TestCase(new byte[] { 0x48, 1, 0x4A, 2, 8, 8, 0x10, 4 }, "4", TestName = "Unknown fields are passed over")]
    public void Others_may_write_it_in_their_way(byte[] bytes, string panels) =>
        Assert.That(string.Join(' ', DataBuilder.Deserialize("Level", bytes).GetAll<int>("panels")), Is.EqualTo(panels));

    [TestCase(new byte[] { 0x12, 3, 1 })]
    [TestCase(new byte[] { 0x10 })]
    [TestCase(new byte[] { 0x13, 1 })]
    [TestCase(new byte[] { 0xE0, 8, 1 })] // a whole number where a real one belongs
    public void Damaged_data_is_refused(byte[] bytes) => Assert.Throws<InvalidDataException>(() => DataBuilder.Deserialize("Level", bytes));
}
