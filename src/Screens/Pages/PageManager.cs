namespace VelModule.Lynxwood;

/// <summary>Changes the page by name. Calls during a change are ignored. Open popups stay open.</summary>
public static class PageManager
{
    /// <summary>Animation for <see cref="Change"/>; null for none.</summary>
    public static IPageTransition? Transition
    {
        get => Pages.Transition;
        set => Pages.Transition = value;
    }

    public static bool IsChanging => Pages.IsChanging;

    public static PageHandler? CurrentPage => Pages.Current;

    private static Registry<PageHandler> Registry => World.Current.GetSingleton<Registry<PageHandler>>();

    private static Pages Pages => World.Current.GetSingleton<Pages>();

    /// <param name="name">Name of the page's <see cref="Thing"/>.</param>
    /// <param name="param">Parameter for the page's enter callbacks.</param>
    public static void Change(string name, object? param = null) => Pages.Change(name, param, Transition).Forget();

    /// <summary>Changes the page without an animation.</summary>
    public static void ChangeImmediate(string name, object? param = null) => Pages.Change(name, param, null).Forget();

    /// <summary>Completes when the new page is fully visible.</summary>
    public static Task ChangeAsync(string name, object? param, bool enableTransition) => Pages.Change(name, param, enableTransition ? Transition : null);

    /// <summary>Registers a page that has no <see cref="PageParent"/>. Pages of a scene are registered automatically.</summary>
    public static void Add(string pageName, PageHandler page) => Registry.Add(pageName, page);

    public static void Remove(string pageName) => Registry.Remove(pageName);

    public static int GetPageCount() => Registry.Count;

    /// <summary>Closes the current page. Call this before its scene is unloaded.</summary>
    public static void Clear() => Pages.Clear();
}
