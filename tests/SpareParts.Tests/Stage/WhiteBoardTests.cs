using VelModule.Utility;

namespace Coppermere.SpareParts.Tests;

public sealed class WhiteBoardTests : StageFixture
{
    [Test]
    public void Destroyed_components_erase_only_their_own_entry()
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
