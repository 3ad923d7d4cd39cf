using VelModule.Core;

namespace VelModule.Lynxwood;

internal sealed class Pages
{
    private readonly Registry<PageHandler> _registry = World.Current.GetSingleton<Registry<PageHandler>>();
    private PageHandler? _current;
    private ScreenChange? _change;

    public IPageTransition? Transition { get; set; }

    public PageHandler? Current => _current.Exists() ? _current : null;

    public bool IsChanging => _change is { IsOver: false };

    public async Task Change(string name, object? param, IPageTransition? transition)
    {
        if (IsChanging) return;
        if (_registry.Find(name) is not { } page)
        {
            Debugger.Error($"There is no page \"{name}\".");
            return;
        }

        using var change = _change = ScreenChange.OfPages();
        if (Current is { } old)
        {
            old.WillLeave();
            if (transition is not null) await Guarded.Call(transition, transition => transition.TransitionOut(old));
            if (change.IsOver) return;
            old.DidLeave();
            old.Hide();
            EscapeButtonHandler.Instance.Remove(old);
        }

        _current = page;
        page.Show();
        page.WillEnter(param);
        if (transition is not null) await Guarded.Call(transition, transition => transition.TransitionIn(page));
        if (change.IsOver) return;
        EscapeButtonHandler.Instance.Insert(0, page); // every open popup gets the back key before the page
        page.DidEnter(param);
    }

    public void Clear()
    {
        _change?.Dispose();
        if (Current is { } page)
        {
            page.WillLeave();
            page.DidLeave();
        }
        _current = null;
    }
}
