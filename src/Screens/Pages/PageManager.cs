namespace VelModule.Lynxwood;

/// <summary>
/// Changes the page by name. What is asked for while a change runs is dropped. Open popups stay open over the new page.
/// </summary>
public static class PageManager
{
    /// <summary>Played by <see cref="Change"/>; none unless set.</summary>
    public static IPageTransition? Transition
    {
        get => Pages.Transition;
        set => Pages.Transition = value;
    }

    public static bool IsChanging => Pages.IsChanging;

    public static PageHandler? CurrentPage => Pages.Current;

    private static Registry<PageHandler> Registry => World.Current.The<Registry<PageHandler>>();

    private static Pages Pages => World.Current.The<Pages>();

    /// <param name="name">The name of the page's thing.</param>
    /// <param name="param">Handed to the page as it enters.</param>
    public static void Change(string name, object? param = null) => Pages.Change(name, param, Transition).Forget();

    /// <summary>Changes the page without transition.</summary>
    public static void ChangeImmediate(string name, object? param = null) => Pages.Change(name, param, null).Forget();

    /// <summary>Ends when the new page is there.</summary>
    public static Task ChangeAsync(string name, object? param, bool enableTransition) => Pages.Change(name, param, enableTransition ? Transition : null);

    /// <summary>Pages of a scene are known by themselves, through their <see cref="PageParent"/>.</summary>
    public static void Add(string pageName, PageHandler page) => Registry.Add(pageName, page);

    public static void Remove(string pageName) => Registry.Remove(pageName);

    public static int GetPageCount() => Registry.Count;

    /// <summary>Lets the current page leave, so that its scene can go.</summary>
    public static void Clear() => Pages.Clear();
}
