namespace Custom;

/// <summary>A popup that can be opened.</summary>
/// <param name="Name">The name of its class.</param>
/// <param name="Make">Builds a new one.</param>
public abstract record PopupKind(string Name, Func<BasePopupHandler> Make)
{
    // What others put there comes before the player's way goes on.
    private protected async Task<TAnswer?> Read<TAnswer>(Task<object?> closed)
    {
        var answer = await closed;
        await PopupWatch.Current.Pause(Name);
        return answer is TAnswer given ? given : default;
    }
}

/// <summary>The same, with what it answers.</summary>
/// <typeparam name="TAnswer">Nothing when it was closed without one, or never came.</typeparam>
public sealed record PopupKind<TAnswer>(string Name, Func<BasePopupHandler> Make) : PopupKind(Name, Make)
{
    /// <summary>Opens it above all others.</summary>
    public Task<TAnswer?> Show() => Read<TAnswer>(PopupManager.ShowAsync(Name));

    /// <summary>Opens it when all before it have closed.</summary>
    public Task<TAnswer?> Queue() => Read<TAnswer>(PopupManager.QueueAsync(Name));
}

/// <summary>The same, with what it is told and what it answers.</summary>
/// <typeparam name="TAsk">What the popup shows.</typeparam>
/// <typeparam name="TAnswer">Nothing when it was closed without one, or never came.</typeparam>
public sealed record PopupKind<TAsk, TAnswer>(string Name, Func<BasePopupHandler<TAsk>> Build) : PopupKind(Name, Build)
{
    /// <inheritdoc cref="PopupKind{TAnswer}.Show"/>
    public Task<TAnswer?> Show(TAsk ask) => Read<TAnswer>(PopupManager.ShowAsync(Name, ask));

    /// <inheritdoc cref="PopupKind{TAnswer}.Queue"/>
    public Task<TAnswer?> Queue(TAsk ask) => Read<TAnswer>(PopupManager.QueueAsync(Name, ask));
}
