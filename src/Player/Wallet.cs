namespace Coppermere.Player;

/// <summary>What the player owns, by item. Every change is stored with the frame in which it happens.</summary>
public static class Wallet
{
    private static WalletInstance Current => GameLoop.Current.The<WalletInstance>();

    public static int GetItemCount(string itemId) => Current.GetItemCount(itemId);

    /// <param name="itemId">What is gained.</param>
    /// <param name="count">At least 0.</param>
    /// <param name="origin">Where it comes from, for the log.</param>
    public static void Gain(string itemId, int count, string origin) => Current.Gain(itemId, count, origin);

    /// <summary>False when there is not enough: then nothing is taken.</summary>
    public static bool Use(string itemId, int count, string origin) => Current.Use(itemId, count, origin);
}
