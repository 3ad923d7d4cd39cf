using VelModule.CommonLog;

namespace VovUzorudid.Store;

/// <summary>An offer that costs coins of the game, not money. Price and goods are booked together or not at all.</summary>
/// <param name="Price">In coins.</param>
/// <param name="Origin">Place of the sale, for the log.</param>
public sealed record Sale(int Price, string Origin, Action GiveGoods)
{
    /// <summary>ID of the coin to pay with.</summary>
    public string Coin { get; init; } = Items.Coin;

    public Func<bool> IsOpen { get; init; } = () => true;

    /// <summary>Returns false and changes nothing if the player has too few coins, or if the offer has ended.</summary>
    public bool TryToBuy()
    {
        if (!IsOpen() || Wallet.GetItemCount(Coin) < Price) return false;
        using var operation = new TallymanTransactionLogger();
        Wallet.Use(Coin, Price, Origin);
        GiveGoods();
        Wallet.Save();
        return true;
    }
}
