using VelModule.Core;

namespace VelModule.Lynxwood;

/// <summary>The open popups, one on top of the other, each with those that follow when it closes.</summary>
internal sealed class Popups : IBarrier
{
    private readonly Registry<PopupHandler> _registry = World.Current.The<Registry<PopupHandler>>();
    private readonly List<OpenPopup> _open = []; // the top one last
    private OpenPopup? _closing;
    private ScreenChange? _change;

    public Popups() => Barriers.Current.Add(this);

    public IPopupMemoryPolicy MemoryPolicy { get; set; } = new PopupInstantiatePolicy();

    /// <summary>Moves all popups that it can.</summary>
    public IGlobalPopupAnimation? GlobalAnimation { get; set; }

    public int Count => _open.Count;

    /// <summary>The top one last.</summary>
    public IEnumerable<PopupHandler> Opened => _open.Select(popup => popup.Handler);

    public PopupHandler? Top => _open.Count > 0 ? _open[^1].Handler : null;

    public bool IsChanging => _change is { IsOver: false };

    bool IBarrier.IsClosed
    {
        get
        {
            foreach (var popup in _open)
                if (!popup.Handler.LetsPlay) return true;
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
        item.Drop();
        await ShowNext(item);
    }

    /// <summary>Shows the popup when the top one, and what was queued behind that, has closed.</summary>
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

    /// <summary>Asked twice, it closes once.</summary>
    public async Task CloseWhenStill(PopupHandler handler, object? result)
    {
        while (IsChanging) await World.Current.Waits.NextFrame();
        if (_open.Find(popup => popup.Handler == handler) is { } popup) await Close(popup, result, destroy: true);
    }

    /// <summary>Closes what is open, with all that follows: what is queued, and what a close callback shows.</summary>
    public async Task CloseAll(object? result, bool destroy)
    {
        if (IsChanging) return;
        while (_open.Count > 0)
        {
            if (IsChanging) await World.Current.Waits.NextFrame();
            else await Close(_open[^1], result, destroy);
        }
    }

    /// <summary>Closes the top popup without its animation, and drops what is queued behind it.</summary>
    public void CloseImmediate(object? result, bool destroy)
    {
        if (IsChanging || _open.Count == 0) return;
        var popup = _open[^1];
        using (_change = ScreenChange.OfPopups())
        {
            _open.Remove(popup);
            popup.Handler.WillLeave();
            TakeAway(popup.Handler, destroy);
        }
        popup.Item.Close(result);
        for (var item = popup.Item.Next; item is not null; item = item.Next) item.Drop();
    }

    /// <summary>Takes away all popups before their scene goes. Whoever waits for one, queued ones too, gets nothing.</summary>
    public void Clear()
    {
        _change?.Dispose();
        using (_change = ScreenChange.OfPopups()) // who asks for a popup meanwhile is refused
        {
            List<PopupItem> items = []; // the top one last
            if (_closing is not null)
            {
                TakeAway(_closing.Handler, destroy: true);
                items.Insert(0, _closing.Item);
                _closing = null;
            }
            while (_open.Count > 0)
            {
                var top = _open[^1];
                _open.Remove(top);
                top.Handler.WillLeave();
                TakeAway(top.Handler, destroy: true);
                items.Insert(0, top.Item);
            }
            foreach (var first in items)
                for (var item = first; item is not null; item = item.Next) item.Close(null);
        }
    }

    /// <summary>The one of the scene, or else one that the policy brings.</summary>
    public PopupHandler? Load(string name)
    {
        if (_registry.Find(name) is { } known) return known;
        PopupHandler? made = null;
        Guarded.Call(MemoryPolicy, policy => made = policy.LoadPopup(name));
        if (made is not null) _registry.Add(made);
        return made;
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
            TakeAway(popup.Handler, destroy);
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

    private void TakeAway(PopupHandler popup, bool destroy)
    {
        Trace("PopupManager.CloseAfter START");
        popup.DidLeave();
        popup.ResetSortingOrder();
        popup.Hide();
        EscapeButtonHandler.Instance.Remove(popup);
        if (destroy && MemoryPolicy.DestroyPopup(popup)) _registry.Remove(popup);
    }

    // A close callback may have opened another popup: the next one waits while that moves, and as long as it is open if both are of one kind.
    private async Task ShowNext(PopupItem item)
    {
        if (item.Next is { } next) await (IsChanging || _open.Exists(popup => popup.Item.Name == next.Name) ? Queue(next) : Show(next));
    }

    private sealed record OpenPopup(PopupHandler Handler, PopupItem Item);
}
