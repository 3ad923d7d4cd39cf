using VelModule.SceneBase;

namespace Coppermere.OldToolkit;

/// <summary>Stack of open popups, the top one last. Each covers the one below, and can have a queue: when it is closed, the next one takes its place.</summary>
internal sealed class Popups(Director director)
{
    private readonly List<PopupItem> _stack = [];

    public ScreenCache Cache { get; } = new("PopupWnd", typeof(IPopupWnd));

    public Thing? Current { get; private set; }

    public bool IsClosing { get; private set; }

    /// <summary>Number of popups that are opening.</summary>
    public int Showing { get; private set; }

    /// <summary>Z-order of a popup that lies directly over the scene.</summary>
    public float BaseDepth { get; set; }

    /// <summary>Open popups from top to bottom.</summary>
    public IEnumerable<Thing> Open => _stack.Select(item => item.Popup).Reverse();

    private Thing? Top => _stack.Count > 0 ? _stack[^1].Popup : null;

    public bool Register(Thing popup)
    {
        if (Cache.Find(popup.Name) is not null)
        {
            Debugger.Error($"'{popup.Name}' is already registered.");
            return false;
        }
        Cache.Add(popup);
        return true;
    }

    public bool Show(string name, object? param, Action<object?>? onClose)
    {
        if (FindClosedPopup(name) is not { } popup) return false;
        var below = Top;
        Current = popup;
        var item = new PopupItem(popup, param, onClose);
        _stack.Add(item);
        StartShow(item, below);
        PopupEvent.PublishOnWillEnter();
        return true;
    }

    public void Queue(string name, object? param, Action<object?>? onClose)
    {
        if (_stack.Count == 0) Show(name, param, onClose);
        else if (FindClosedPopup(name) is { } popup) _stack[^1].Append(new(popup, param, onClose));
    }

    public bool Close(string name, object? param)
    {
        Debugger.Assert(Cache.Find(name) is not null, $"'{name}' is not exist.");
        if (IsClosing || Showing > 0)
        {
            Debugger.Warning($"Scene.ClosePopup : Another popup is {(IsClosing ? "closing" : "showing")}.");
            return false;
        }
        if (Current is null || _stack.Count == 0) return false;
        Debugger.Assert(Current.Name == name, $"'{name}' is not current popup. Current is {Current.Name}");
        Debugger.Assert(Current == Top, "Popup stack piled wrong.");

        var item = _stack[^1];
        _stack.RemoveAt(_stack.Count - 1);
        var below = Top;
        var (popup, callback) = (item.Popup, item.Callback);
        if (item.HasNext)
        {
            item.Next();
            _stack.Add(item);
        }
        Current = Top;
        StartClose(popup, Continue);
        PopupEvent.PublishOnWillLeave();
        return true;

        void Continue()
        {
            callback?.Invoke(param);
            if (_stack.Count > 0 && !_stack[^1].HasShown) StartShow(_stack[^1], below);
        }
    }

    /// <summary>Forgets all open popups. Called when their scene is replaced.</summary>
    public void Clear()
    {
        foreach (var item in _stack.Where(item => item.HasNext))
        {
            Debugger.Assert(false, $"Deleted Queue Popup! {string.Join(' ', item.QueuedNames)}");
            item.ClearQueue();
        }
        Debugger.Assert(_stack.Count == 0, $"UnClosed Popup! {string.Join(' ', Open.Select(popup => popup.Name))}");
        _stack.Clear();
        Current = null;
    }

    private Thing? FindClosedPopup(string name)
    {
        var popup = Cache.Find(name);
        Debugger.Assert(popup is not null, $"'{name}' popup not found.");
        foreach (var _ in _stack.Where(item => item.Popup == popup)) Debugger.Assert(false, $"'{name}' popup aleady shown.");
        return popup;
    }

    private void StartShow(PopupItem item, Thing? below)
    {
        item.HasShown = true;
        Debugger.Verbose($">>>>>>>>>>>>>>> [ {item.Popup.Name} ]");
        director.ShowAdIfDue(item.Popup.Name, isEntering: true, wasDue => Show(item.Popup, item.Param, below, skipAnimation: wasDue).Forget());
    }

    private async Task Show(Thing popup, object? param, Thing? below, bool skipAnimation)
    {
        Showing++;
        if (below is null) director.CoverScene(true);
        else below.SetCurtain(true);
        popup.Active = true;
        if (popup.GetCamera() is { } camera) camera.Depth = below?.GetCamera() is { } cameraBelow ? cameraBelow.Depth + 1 : BaseDepth;
        popup.Send("DoDataExchange", isRequired: true);
        popup.Send("OnEnterPopup", param ?? popup, isRequired: true);
        if (!skipAnimation && popup.TryFind<IAnimationHandler>(out var animation)) await Guarded.Call(animation, animation => animation.CoShowAnimation());
        if (popup == Current) popup.SetCurtain(false);
        Showing--;
        popup.Send("OnDidEnterPopup");
        PopupEvent.PublishOnDidEnter();
    }

    private void StartClose(Thing popup, Action then)
    {
        Debugger.Assert(!IsClosing, "Scene.ClosePopup : Another popup is closing.");
        Debugger.Verbose($"<<<<<<<<<<<<<<< [ {popup.Name} ]");
        director.ShowAdIfDue(popup.Name, isEntering: false, wasDue => Close(popup, skipAnimation: wasDue, then).Forget());
    }

    private async Task Close(Thing popup, bool skipAnimation, Action then)
    {
        IsClosing = true;
        popup.SetCurtain(true);
        popup.Send("OnWillLeavePopup");
        if (!skipAnimation && popup.TryFind<IAnimationHandler>(out var animation)) await Guarded.Call(animation, animation => animation.CoHideAnimation());
        popup.Send("OnLeavePopup");
        PopupEvent.PublishOnDidLeave();
        popup.Active = false;
        if (Top is { } top) top.SetCurtain(false);
        else director.CoverScene(false);
        IsClosing = false;
        then();
    }
}
