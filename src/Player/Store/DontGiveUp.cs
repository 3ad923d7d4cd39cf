namespace VovUzorudid.Store;

/// <summary>The offer for who gives a level up. Whoever buys it is offered a larger one the next time.</summary>
public static class DontGiveUp
{
    private const string LastBoughtKey = "DGULastBought";
    private const string AvailableDateKey = "DGUAvailableDate";

    private static readonly TimeSpan RestAfterPurchase = TimeSpan.FromHours(6);
    private static readonly TimeSpan RestAfterClose = TimeSpan.FromMinutes(15);

    public enum TYPE
    {
        None = 0,
        DontGiveUp1 = 1,

        /// <summary>The larger one.</summary>
        DontGiveUp2 = 2,
    }

    /// <summary>Whether it is due or not.</summary>
    public static string BundleId => GetDGUType() == TYPE.DontGiveUp2 ? "dontgiveupvol2" : "dontgiveup1";

    public static bool IsAvailable => DateTimeWrapper.Now > PreferencesHelper.GetDateTime(AvailableDateKey, default);

    public static TYPE GetDGUType() => PreferencesHelper.GetBool(LastBoughtKey) ? TYPE.DontGiveUp2 : TYPE.DontGiveUp1;

    /// <summary>The player has seen it, and wants to give up all the same.</summary>
    public static void SetClosed() => Rest(RestAfterClose, isBought: false);

    internal static void SetPurchased() => Rest(RestAfterPurchase, isBought: true);

    private static void Rest(TimeSpan span, bool isBought)
    {
        PreferencesHelper.SetMoment(AvailableDateKey, DateTimeWrapper.Now + span);
        PreferencesHelper.SetBool(LastBoughtKey, isBought);
        Preferences.Current.Save();
    }
}
