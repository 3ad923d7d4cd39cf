namespace Coppermere.Player;

/// <summary>What the player owns, by item.</summary>
public static class Wallet
{
    private static readonly Dictionary<string, int> AtFirst = new() { ["hammer"] = 3, ["swap"] = 2, ["hmissile"] = 1, ["vmissile"] = 1 };

    public static int GetItemCount(string itemId) => Preferences.Current.GetInt(KeyOf(itemId), AtFirst.GetValueOrDefault(itemId));

    /// <summary>False when there is not enough.</summary>
    public static bool Use(string itemId, int count)
    {
        var left = GetItemCount(itemId) - count;
        if (left < 0) return false;
        Preferences.Current.SetInt(KeyOf(itemId), left);
        Preferences.Current.Save();
        return true;
    }

    private static string KeyOf(string itemId) => $"wallet_{itemId}";
}
