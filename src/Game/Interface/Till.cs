namespace Custom;

/// <summary>Takes coins from the player.</summary>
public static class Till
{
    /// <summary>False when he has too few. Then the shop opens, and nothing is taken.</summary>
    /// <param name="price">In coins.</param>
    /// <param name="origin">Where he pays, for the log.</param>
    public static bool TryToPay(int price, string origin)
    {
        if (Wallet.GetItemCount("coin") < price)
        {
            StorePopup.Kind.Show(null).Forget();
            return false;
        }

        Wallet.Use("coin", price, origin);
        World.Current.Sounds.Play("coin_use");
        return true;
    }
}
