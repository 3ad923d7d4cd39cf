namespace Custom;

/// <summary>A popup that can be asked for.</summary>
/// <param name="Name">Of its class.</param>
/// <param name="Make">Builds a new one.</param>
public abstract record PopupKind(string Name, Func<BasePopupHandler> Make);

/// <summary>The same, with what it is told and what it answers.</summary>
/// <typeparam name="TAsk">What the popup shows.</typeparam>
/// <typeparam name="TAnswer">Nothing when it was closed without one, or never came.</typeparam>
public sealed record PopupKind<TAsk, TAnswer>(string Name, Func<BasePopupHandler> Make) : PopupKind(Name, Make)
{
    /// <summary>Opens it above all others.</summary>
    public async Task<TAnswer?> Show(TAsk ask) => Read(await PopupManager.ShowAsync(Name, ask));

    /// <summary>Opens it when all before it have closed.</summary>
    public async Task<TAnswer?> Queue(TAsk ask) => Read(await PopupManager.QueueAsync(Name, ask));

    private static TAnswer? Read(object? answer) => answer is TAnswer given ? given : default;
}
