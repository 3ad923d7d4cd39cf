namespace Coppermere.OldToolkit.Tests.Common;

public sealed class ObjectRecyclerTests : StageFixture
{
    [Test]
    public void Free_copies_are_reused_unless_they_were_destroyed()
    {
        var log = new List<string>();
        var pool = new ObjectRecycler(World.Templates.Add("Coin", () => new("Coin")), 2);
        pool.onObjectRecyclerChanged += (free, total) => log.Add($"{free} of {total}");
        var coin = pool.nextFree;
        pool.freeObject(coin);
        Assert.That(pool.nextFree, Is.SameAs(coin));
        pool.freeAll();
        coin.DestroyNow();
        Assert.That((pool.nextFree.IsLive, pool.nextFree.IsLive), Is.EqualTo((true, true)));
        Assert.That(log, Is.EqualTo(new[] { "1 of 2", "2 of 2", "1 of 2", "0 of 1", "0 of 2" }));
    }
}
