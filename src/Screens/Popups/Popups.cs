using VelModule.Core;

namespace VelModule.Lynxwood;

/// <summary>Stack of open popups. Each has its own queue of popups that follow when it closes.</summary>
internal sealed class Popups : IBarrier
{
    private readonly Registry<PopupHandler> _registry = World.Current.GetSingleton<Registry<PopupHandler>>();
    private readonly List<OpenPopup> _open = []; // the last popup is the top one
    private OpenPopup? _closing;
    private ScreenChange? _change;

    public Popups() => Barriers.Current.Add(this);

    public IPopupMemoryPolicy MemoryPolicy { get; set; } = new PopupInstantiatePolicy();

    public IGlobalPopupAnimation? GlobalAnimation { get; set; }

    public int Count => _open.Count;

    /// <summary>Open popups from bottom to top.</summary>
    public IEnumerable<PopupHandler> Opened => _open.Select(popup => popup.Handler);

    public PopupHandler? Top => _open.Count > 0 ? _open[^1].Handler : null;

    public bool IsChanging => _change is { IsOver: false };

    bool IBarrier.IsClosed
    {
        get
        {
            foreach (var popup in _open)
                if (!popup.Handler.AllowsPageInput) return true;
            return false;
        }
    }

    public async Task Show(PopupItem item)
    {
        if (IsChanging) Debugger.Warning("Popup IsChanging");
        else if (Load(item.Name) is not { } popup) Debugger.Error($"POPUP NOT EXIST: {item.Name}");
        else if (popup.IsActivePopup) Debugger.Warning("Target Popup is Active Already.");
        else
        {
            await Open(popup, item);
            return;
        }
        item.Cancel();
        await ShowNext(item);
    }

    /// <summary>Shows the popup after the top popup and its queue have closed.</summary>
    public async Task Queue(PopupItem item)
    {
        if ((_open.Count > 0 ? _open[^1] : _closing) is { } top) top.Item.Append(item);
        else await Show(item);
    }

    public async Task Close(object? result, bool destroy)
    {
        if (!IsChanging && _open.Count > 0) await Close(_open[^1], result, destroy);
    }

    public async Task CloseByName(string name, object? result, bool destroy)
    {
        if (IsChanging) return;
        if (_open.Find(popup => popup.Handler.GetName() == name) is { } popup) await Close(popup, result, destroy);
        else Debugger.Assert(false, $"PopupManager.CloseByName popupItem is null | popupname {name}");
    }

    /// <summary>Closes the popup after the current change. Does nothing if it is closed already.</summary>
    public async Task CloseAfterChange(PopupHandler handler, object? result)
    {
        while (IsChanging) await World.Current.Waits.NextFrame();
        if (_open.Find(popup => popup.Handler == handler) is { } popup) await Close(popup, result, destroy: true);
    }

    /// <summary>Closes all popups, including queued ones and those that close callbacks open.</summary>
    public async Task CloseAll(object? result, bool destroy)
    {
        if (IsChanging) return;
        while (_open.Count > 0)
        {
            if (IsChanging) await World.Current.Waits.NextFrame();
            else await Close(_open[^1], result, destroy);
        }
    }

    /// <summary>Closes the top popup without its animation, and drops its queue.</summary>
    public void CloseImmediate(object? result, bool destroy)
    {
        if (IsChanging || _open.Count == 0) return;
        var popup = _open[^1];
        using (_change = ScreenChange.OfPopups())
        {
            _open.Remove(popup);
            popup.Handler.WillLeave();
            HideAndRelease(popup.Handler, destroy);
        }
        popup.Item.Close(result);
        for (var item = popup.Item.Next; item is not null; item = item.Next) item.Cancel();
    }

    /// <summary>Closes all popups immediately. Call this before their scene is unloaded. Code that waits for a popup, even a queued one, gets null.</summary>
    public void Clear()
    {
        _change?.Dispose();
        using (_change = ScreenChange.OfPopups()) // until this block ends, callbacks can't open popups
        {
            List<PopupItem> items = []; // in order from the bottom popup to the top one
            if (_closing is not null)
            {
                HideAndRelease(_closing.Handler, destroy: true);
                items.Insert(0, _closing.Item);
                _closing = null;
            }
            while (_open.Count > 0)
            {
                var top = _open[^1];
                _open.Remove(top);
                top.Handler.WillLeave();
                HideAndRelease(top.Handler, destroy: true);
                items.Insert(0, top.Item);
            }
            foreach (var first in items)
                for (var item = first; item is not null; item = item.Next) item.Close(null);
        }
    }

    /// <summary>Returns the registered popup, or lets the memory policy create it.</summary>
    public PopupHandler? Load(string name)
    {
        if (_registry.Find(name) is { } known) return known;
        PopupHandler? created = null;
        Guarded.Call(MemoryPolicy, policy => created = policy.LoadPopup(name));
        if (created is not null) _registry.Add(created);
        return created;
    }

    private async Task Open(PopupHandler popup, PopupItem item)
    {
        Trace("PopupManager.ShowInternalAsync START");
        using var change = _change = ScreenChange.OfPopups();
        popup.AddSortingOrder(Top is { } below ? below.GetSortingOrder() + 1 : 1);
        _open.Add(new(popup, item));
        popup.Show();
        popup.WillEnter(item.Param);
        await Animate(popup, GlobalAnimation?.CanAnimateIn(item.Name) == true ? GlobalAnimation : popup.GetAnimation(), animation => animation.AnimationIn());
        if (change.IsOver) return;
        EscapeButtonHandler.Instance.PushListener(popup);
        popup.DidEnter(item.Param);
    }

    private async Task Close(OpenPopup popup, object? result, bool destroy)
    {
        Trace("PopupManager.CloseInternalAsync START");
        using (var change = _change = ScreenChange.OfPopups())
        {
            _open.Remove(popup);
            _closing = popup;
            popup.Handler.WillLeave();
            await Animate(
                popup.Handler, GlobalAnimation?.CanAnimateOut(popup.Item.Name) == true ? GlobalAnimation : popup.Handler.GetAnimation(),
                animation => animation.AnimationOut());
            if (change.IsOver) return;
            _closing = null;
            HideAndRelease(popup.Handler, destroy);
        }
        popup.Item.Close(result);
        await ShowNext(popup.Item);
    }

    private static async Task Animate(PopupHandler popup, IPopupAnimation? animation, Func<IPopupAnimation, Task> move)
    {
        if (animation is null) return;
        popup.IsPlayingAnimation = true;
        await Guarded.Call(animation, move);
        popup.IsPlayingAnimation = false;
    }

    private static void Trace(string line)
    {
        if (Debugger.EnableLocalLog) Debugger.Verbose(line);
    }

    private void HideAndRelease(PopupHandler popup, bool destroy)
    {
        Trace("PopupManager.CloseAfter START");
        popup.DidLeave();
        popup.ResetSortingOrder();
        popup.Hide();
        EscapeButtonHandler.Instance.Remove(popup);
        if (destroy && MemoryPolicy.DestroyPopup(popup)) _registry.Remove(popup);
    }

    // Shows the next popup of the queue. It waits until the top popup closes if a close callback has just opened that one,
    // or if a popup with the same name as the next one is still open.
    private async Task ShowNext(PopupItem item)
    {
        if (item.Next is { } next) await (IsChanging || _open.Exists(popup => popup.Item.Name == next.Name) ? Queue(next) : Show(next));
    }

    private sealed record OpenPopup(PopupHandler Handler, PopupItem Item);
}
