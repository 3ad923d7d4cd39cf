using Tarnwick;

namespace Coppermere.Services.Tests;

public sealed class RevenueTests : ServicesFixture
{
    [Test]
    public void Purchases_and_ads_add_up_over_all_runs()
    {
        Platform.AddPurchase(4.99m);
        Platform.AddAd(0.25f, isRewarded: true);
        Restart();
        Platform.AddPurchase(0.99m);
        Platform.AddAd(0.5f, isRewarded: false);
        Assert.That((Platform.TotalPurchaseCount, Platform.TotalPurchaseAmount, Platform.LTV), Is.EqualTo((2, 6, 6.75f)));
        Assert.That((Platform.IAARevenue, Platform.IAARewardRevenue, Platform.IAARewardImp), Is.EqualTo((0.75f, 0.25f, 1)));
    }
}
