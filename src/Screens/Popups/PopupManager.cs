namespace VelModule.Lynxwood;

/// <summary>
/// Shows popups by name: those of the scene, and others made from their template. While one comes or goes, further
/// shows are refused and closes are ignored; queued popups wait for their turn.
/// </summary>
public static class PopupManager
{
    /// <summary>The top one.</summary>
    public static PopupHandler? CurrentPopup => Popups.Top;

    public static bool IsChanging => Popups.IsChanging;

    /// <summary>Decides what becomes of popups that are opened from now on.</summary>
    public static IPopupMemoryPolicy MemoryPolicy
    {
        get => Popups.MemoryPolicy;
        set => Popups.MemoryPolicy = value;
    }

    /// <summary>Moves all popups that it can; none unless set.</summary>
    public static IGlobalPopupAnimation? GlobalAnimation
    {
        get => Popups.GlobalAnimation;
        set => Popups.GlobalAnimation = value;
    }

    /// <summary>The top one last.</summary>
    public static IEnumerable<PopupHandler> GetOpenedPopups => Popups.Opened;

    private static Registry<PopupHandler> Registry => World.Current.The<Registry<PopupHandler>>();

    private static Popups Popups => World.Current.The<Popups>();

    public static int GetPopupStackCount() => Popups.Count;

    public static void Show(string popupName, Action<object?> closeCallback) => Show(popupName, null, closeCallback);

    /// <param name="popupName">The name of the popup's thing or template.</param>
    /// <param name="param">Handed to the popup as it enters.</param>
    /// <param name="closeCallback">Gets what the popup was closed with; not called for a popup that was refused.</param>
    public static void Show(string popupName, object? param = null, Action<object?>? closeCallback = null) =>
        Popups.Show(new(popupName, param, closeCallback)).Forget();

    /// <summary>Ends with what the popup was closed with; with nothing if it was refused or doesn't exist.</summary>
    public static Task<object?> ShowAsync(string popupName, object? param = null)
    {
        var item = new PopupItem(popupName, param, null);
        Popups.Show(item).Forget();
        return item.Closed;
    }

    /// <summary>Shows the popup when the top one, and what was queued before, has closed; at once when none is open.</summary>
    /// <inheritdoc cref="Show(string, object?, Action{object?}?)"/>
    public static void Queue(string popupName, object? param = null, Action<object?>? closeCallback = null) =>
        Popups.Queue(new(popupName, param, closeCallback)).Forget();

    /// <inheritdoc cref="ShowAsync"/>
    public static Task<object?> QueueAsync(string popupName, object? param = null)
    {
        var item = new PopupItem(popupName, param, null);
        Popups.Queue(item).Forget();
        return item.Closed;
    }

    /// <summary>Closes the top popup and shows what is queued behind it.</summary>
    /// <param name="param">What the popup answers to whoever opened it.</param>
    /// <param name="destroy">Whether a popup that was made from its template is made anew the next time.</param>
    public static void Close(object? param = null, bool destroy = true) => Popups.Close(param, destroy).Forget();

    /// <summary>Closes a popup wherever it stands.</summary>
    /// <inheritdoc cref="Close"/>
    public static void CloseByName(string popupName, object? param = null, bool destroy = true) =>
        Popups.CloseByName(popupName, param, destroy).Forget();

    /// <inheritdoc cref="Popups.CloseAll"/>
    public static void CloseAll(object? param = null, bool destroy = true) => Popups.CloseAll(param, destroy).Forget();

    /// <inheritdoc cref="Popups.CloseImmediate"/>
    public static void CloseImmediate(object? param = null, bool destroy = false) => Popups.CloseImmediate(param, destroy);

    /// <summary>Closes all that are open now.</summary>
    public static void CloseAllImmediate(object? param = null, bool destroy = false)
    {
        for (var left = Popups.Count; left > 0; left--) Popups.CloseImmediate(param, destroy);
    }

    // Those that can be shown

    /// <summary>Popups of a scene are known by themselves, through their <see cref="PopupParent"/>.</summary>
    public static void Add(string popupName, PopupHandler popup) => Registry.Add(popupName, popup);

    public static void Remove(string popupName) => Registry.Remove(popupName);

    public static bool Contains(string popupName) => Registry.Find(popupName) is not null;

    public static int GetPopupCount() => Registry.Count;

    /// <summary>No popup is known any more. Those that are open stay.</summary>
    public static void ClearPopups() => Registry.Clear();

    /// <summary>Has one at hand before it is shown.</summary>
    public static void LoadOrCreatePopup(string popupName)
    {
        if (Popups.Load(popupName) is null) Debugger.Error("LoadOrCreatePopup: PopupHandler == null");
    }

    /// <summary>What a scene has brought stays.</summary>
    public static void DestroyPopup(string popupName)
    {
        if (Registry.Find(popupName) is { } popup && MemoryPolicy.DestroyPopup(popup)) Registry.Remove(popup);
    }

    /// <inheritdoc cref="Popups.Clear"/>
    public static void Clear() => Popups.Clear();
}
