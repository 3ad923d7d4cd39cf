namespace VelModule.Lynxwood;

/// <summary>
/// Shows popups by name: those of the scene, and others that are created from templates. While a
/// popup is opening or closing, other calls are ignored. Queued popups wait for their turn.
/// </summary>
public static class PopupManager
{
    /// <summary>The top popup; null if none is open.</summary>
    public static PopupHandler? CurrentPopup => Popups.Top;

    public static bool IsChanging => Popups.IsChanging;

    public static IPopupMemoryPolicy MemoryPolicy
    {
        get => Popups.MemoryPolicy;
        set => Popups.MemoryPolicy = value;
    }

    /// <summary>Animation that replaces a popup's own animation if it can animate that popup; null for none.</summary>
    public static IGlobalPopupAnimation? GlobalAnimation
    {
        get => Popups.GlobalAnimation;
        set => Popups.GlobalAnimation = value;
    }

    /// <summary>Open popups from bottom to top.</summary>
    public static IEnumerable<PopupHandler> GetOpenedPopups => Popups.Opened;

    private static Registry<PopupHandler> Registry => World.Current.GetSingleton<Registry<PopupHandler>>();

    private static Popups Popups => World.Current.GetSingleton<Popups>();

    public static int GetPopupStackCount() => Popups.Count;

    public static void Show(string popupName, Action<object?> closeCallback) => Show(popupName, null, closeCallback);

    /// <param name="popupName">Name of the popup's <see cref="Thing"/> or template.</param>
    /// <param name="param">Parameter for the popup's enter callbacks.</param>
    /// <param name="closeCallback">Called with the popup's result. Not called if the popup couldn't be shown.</param>
    public static void Show(string popupName, object? param = null, Action<object?>? closeCallback = null) =>
        Popups.Show(new(popupName, param, closeCallback)).Forget();

    /// <summary>Completes with the popup's result when it closes. The result is null if the popup couldn't be shown.</summary>
    public static Task<object?> ShowAsync(string popupName, object? param = null)
    {
        var item = new PopupItem(popupName, param, null);
        Popups.Show(item).Forget();
        return item.Closed;
    }

    /// <summary>Shows the popup after the top popup and its queue have closed. If none is open, shows it at once.</summary>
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

    /// <summary>Closes the top popup and shows the next one in its queue.</summary>
    /// <param name="param">Result for the code that opened the popup.</param>
    /// <param name="destroy">Whether to destroy the popup if it was created from a template.</param>
    public static void Close(object? param = null, bool destroy = true) => Popups.Close(param, destroy).Forget();

    /// <summary>Closes a popup that may be below others.</summary>
    /// <inheritdoc cref="Close"/>
    public static void CloseByName(string popupName, object? param = null, bool destroy = true) =>
        Popups.CloseByName(popupName, param, destroy).Forget();

    /// <inheritdoc cref="Popups.CloseAll"/>
    public static void CloseAll(object? param = null, bool destroy = true) => Popups.CloseAll(param, destroy).Forget();

    /// <inheritdoc cref="Popups.CloseImmediate"/>
    public static void CloseImmediate(object? param = null, bool destroy = false) => Popups.CloseImmediate(param, destroy);

    /// <summary>Closes all popups that are open now, without animations, and drops their queues.</summary>
    public static void CloseAllImmediate(object? param = null, bool destroy = false)
    {
        for (var remaining = Popups.Count; remaining > 0; remaining--) Popups.CloseImmediate(param, destroy);
    }

    /// <summary>Registers a popup that has no <see cref="PopupParent"/>. Popups of a scene are registered automatically.</summary>
    public static void Add(string popupName, PopupHandler popup) => Registry.Add(popupName, popup);

    public static void Remove(string popupName) => Registry.Remove(popupName);

    public static bool Contains(string popupName) => Registry.Find(popupName) is not null;

    public static int GetPopupCount() => Registry.Count;

    /// <summary>Removes all popups from the registry. Open popups stay open.</summary>
    public static void ClearPopups() => Registry.Clear();

    /// <summary>Creates the popup now, unless it is part of a scene, so that it opens without delay later.</summary>
    public static void LoadOrCreatePopup(string popupName)
    {
        if (Popups.Load(popupName) is null) Debugger.Error("LoadOrCreatePopup: PopupHandler == null");
    }

    /// <summary>Destroys a popup that was created from a template. Popups of a scene stay.</summary>
    public static void DestroyPopup(string popupName)
    {
        if (Registry.Find(popupName) is { } popup && MemoryPolicy.DestroyPopup(popup)) Registry.Remove(popup);
    }

    /// <inheritdoc cref="Popups.Clear"/>
    public static void Clear() => Popups.Clear();
}
