using VelModule.Utility;

namespace Coppermere.SpareParts.Tests;

public sealed class WhiteBoardTests : StageFixture
{
    [Test]
    public void Who_goes_erases_only_his_own_entry()
    {
        var first = Add(new("first", new Board()));
        Assert.That(Board.Instance?.Thing, Is.SameAs(first));
        var second = Add(new("second", new Board()));
        first.Destroy();
        Step();
        Assert.That(Board.Instance?.Thing, Is.SameAs(second));
        second.Destroy();
        Step();
        Assert.That(Board.Instance, Is.Null);
    }

    private sealed class Board : WhiteBoardComponent<Board>;
}
