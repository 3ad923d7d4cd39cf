namespace Custom;

/// <summary>Where the player pays with coins of the game.</summary>
public static class Till
{
    /// <summary>False when he has too few: then the shop opens, or he is told so where it sells none of them.</summary>
    public static bool TryToBuy(Sale sale)
    {
        if (sale.TryToBuy())
        {
            if (sale.Price > 0) World.Current.Sounds.Play("coin_use");
            return true;
        }

        if (sale.Coin == Items.Coin) StorePopup.Kind.Show().Forget();
        else Notices.WorkFail.Show().Forget();
        return false;
    }
}
