namespace Coppermere.Player;

internal static class PiggyBankSerializer
{
    private const string Key = "PIGGY_BANK_COINS";

    public static int GetCoins() => Preferences.Current.GetInt(Key);

    public static void SetCoins(int coins) => PreferenceSaver.Set(Key, coins);
}
