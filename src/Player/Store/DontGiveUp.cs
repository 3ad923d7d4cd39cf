namespace VovUzorudid.Store;

/// <summary>Listens to changes of <see cref="DontGiveUp"/>.</summary>
public interface IDontGiveUpEvent
{
    void OnCloseDontGiveUp(DontGiveUp.TYPE type);

    void OnPurchaseDontGiveUp(DontGiveUp.TYPE type);
}

/// <summary>An offer for players who give up a level. Players who buy it get a larger offer the next time.</summary>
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

        /// <summary>The larger offer. It follows if the player has bought the previous one.</summary>
        DontGiveUp2 = 2,
    }

    public static DontGiveUp Instance => GameLoop.Current.GetSingleton<DontGiveUp>();

    /// <summary>ID of the current bundle, whether or not it can be offered now.</summary>
    public static string BundleId => GetDGUType() == TYPE.DontGiveUp2 ? "dontgiveupvol2" : "dontgiveup1";

    public static TYPE GetDGUType() => PreferencesHelper.GetBool(LastBoughtKey) ? TYPE.DontGiveUp2 : TYPE.DontGiveUp1;

    public bool IsAvailable(int level) =>
        level > initializer.UnlockLevelIndex && DateTimeWrapper.Now > PreferencesHelper.GetDateTime(AvailableDateKey, default);

    /// <summary>Called when the player has closed the offer without buying the bundle.</summary>
    public void SetClosed()
    {
        var type = Pause(initializer.ExposeIntervalSecondsByClose, isBought: false);
        foreach (var listener in listeners) listener.OnCloseDontGiveUp(type);
    }

    internal void SetPurchased()
    {
        var type = Pause(initializer.ExposeIntervalSecondsByPurchase, isBought: true);
        foreach (var listener in listeners) listener.OnPurchaseDontGiveUp(type);
    }

    private static TYPE Pause(int seconds, bool isBought)
    {
        var type = GetDGUType();
        PreferencesHelper.SetMoment(AvailableDateKey, DateTimeWrapper.Now.AddSeconds(seconds));
        PreferencesHelper.SetBool(LastBoughtKey, isBought);
        Preferences.Current.Save();
        return type;
    }
}
