using VelModule.Lynxwood;

namespace Coppermere.SpareParts.Tests;

public sealed class OverlayManagerTests : StageFixture
{
    [Test]
    public void Overlays_open_and_close_independently()
    {
        var (coins, hearts) = (new Bar(), new Bar());
        Add(new("overlays", new OverlayParent()) { new Thing("Coins", coins), new Thing("Hearts", hearts) });
        foreach (var name in new[] { "Coins", "Hearts", "Coins" }) OverlayManager.Show(name);
        Assert.That((coins.IsLive, hearts.IsLive, coins.Entered), Is.EqualTo((true, true, 1)));
        OverlayManager.Close("Coins");
        Assert.That((OverlayManager.IsActive("Coins"), hearts.IsLive), Is.EqualTo((false, true)));
    }

    private sealed class Bar : OverlayHandler
    {
        public int Entered { get; private set; }

        protected override void OnDidEnter(object? param) => Entered++;
    }
}
