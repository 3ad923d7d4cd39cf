using VelModule.CommonLog;

namespace VovUzorudid.Store;

/// <summary>Something that is sold for coins of the game. Price and goods are booked together, or not at all.</summary>
/// <param name="Price">In coins.</param>
/// <param name="Origin">Where it is sold, for the log.</param>
/// <param name="HandOver">Gives the player what he has bought.</param>
public sealed record Sale(int Price, string Origin, Action HandOver)
{
    /// <summary>The name in the wallet of what one pays with.</summary>
    public string Coin { get; init; } = Items.Coin;

    /// <summary>It is sold now.</summary>
    public Func<bool> IsOpen { get; init; } = () => true;

    /// <summary>False when the player has too few coins, or it is too late: then nothing has happened.</summary>
    public bool TryToBuy()
    {
        if (!IsOpen() || Wallet.GetItemCount(Coin) < Price) return false;
        using var operation = new TallymanTransactionLogger();
        Wallet.Use(Coin, Price, Origin);
        HandOver();
        Wallet.Save();
        return true;
    }
}
