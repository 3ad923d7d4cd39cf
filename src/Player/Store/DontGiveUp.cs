namespace VovUzorudid.Store;

/// <summary>Hears what becomes of the offer for who gives a level up.</summary>
public interface IDontGiveUpEvent
{
    void OnCloseDontGiveUp(DontGiveUp.TYPE type);

    void OnPurchaseDontGiveUp(DontGiveUp.TYPE type);
}

/// <summary>The offer for who gives a level up. Whoever buys it is offered a larger one the next time.</summary>
/// <param name="initializer">Its numbers.</param>
/// <param name="listeners">Told after each change.</param>
public sealed class DontGiveUp(IDontGiveUpInitializer initializer, params IReadOnlyList<IDontGiveUpEvent> listeners)
{
    private const string LastBoughtKey = "DGULastBought";
    private const string AvailableDateKey = "DGUAvailableDate";

    public DontGiveUp() : this(new DontGiveUpInitializer())
    {
    }

    public enum TYPE
    {
        None = 0,
        DontGiveUp1 = 1,

        /// <summary>The larger one.</summary>
        DontGiveUp2 = 2,
    }

    public static DontGiveUp Instance => GameLoop.Current.The<DontGiveUp>();

    /// <summary>Whether it is due or not.</summary>
    public static string BundleId => GetDGUType() == TYPE.DontGiveUp2 ? "dontgiveupvol2" : "dontgiveup1";

    public static TYPE GetDGUType() => PreferencesHelper.GetBool(LastBoughtKey) ? TYPE.DontGiveUp2 : TYPE.DontGiveUp1;

    /// <param name="level">The level that the player gives up.</param>
    public bool IsAvailable(int level) =>
        level > initializer.UnlockLevelIndex && DateTimeWrapper.Now > PreferencesHelper.GetDateTime(AvailableDateKey, default);

    /// <summary>The player has seen it, and wants to give up all the same.</summary>
    public void SetClosed()
    {
        var type = Rest(initializer.ExposeIntervalSecondsByClose, isBought: false);
        foreach (var listener in listeners) listener.OnCloseDontGiveUp(type);
    }

    internal void SetPurchased()
    {
        var type = Rest(initializer.ExposeIntervalSecondsByPurchase, isBought: true);
        foreach (var listener in listeners) listener.OnPurchaseDontGiveUp(type);
    }

    /// <returns>What was offered.</returns>
    private static TYPE Rest(int seconds, bool isBought)
    {
        var type = GetDGUType();
        PreferencesHelper.SetMoment(AvailableDateKey, DateTimeWrapper.Now.AddSeconds(seconds));
        PreferencesHelper.SetBool(LastBoughtKey, isBought);
        Preferences.Current.Save();
        return type;
    }
}
