using VelModule.CommonLog;

namespace Custom;

/// <summary>Purchases with coins of the game.</summary>
public static class CoinCheckout
{
    /// <summary>Returns false if the player has too few coins. Then the shop opens, or a message if the shop doesn't sell coins of that kind.</summary>
    public static bool TryToBuy(Sale sale)
    {
        var isBought = sale.TryToBuy();
        ChanceInfoLogger.Current.Choose(
            Classification.USECOIN, sale.Origin, Task.FromResult(isBought ? ErrorReason.Ok : new(false, $"too few of {sale.Coin}"))).Forget();
        if (isBought)
        {
            if (sale.Price > 0) World.Current.Sounds.Play("coin_use");
            return true;
        }

        if (sale.Coin != Items.Coin)
        {
            Notices.NotEnoughCoins.Show().Forget();
            return false;
        }

        ChanceInfoLogger.Current.Announce(nameof(StorePopup), How.LACK_OF_COIN);
        StorePopup.Kind.Show().Forget();
        return false;
    }
}
