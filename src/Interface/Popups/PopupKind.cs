namespace Custom;

/// <summary>Type of popup that can be opened by name.</summary>
/// <param name="Name">Name under which the popup is registered, usually that of its class.</param>
public abstract record PopupKind(string Name, Func<BasePopupHandler> Make)
{
    // Waits until the popup has closed, runs PopupEvents.AfterClose, and returns the player's answer.
    private protected async Task<TAnswer?> AnswerOf<TAnswer>(Task<object?> closed)
    {
        var answer = await closed;
        await PopupEvents.Current.RunAfterClose(Name);
        return answer is TAnswer given ? given : default;
    }
}

/// <summary>Type of popup with an answer.</summary>
/// <typeparam name="TAnswer">The answer is the default value if the popup was closed without one, or couldn't be shown.</typeparam>
public sealed record PopupKind<TAnswer>(string Name, Func<BasePopupHandler> Make) : PopupKind(Name, Make)
{
    /// <summary>Opens the popup above all others.</summary>
    public Task<TAnswer?> Show() => AnswerOf<TAnswer>(PopupManager.ShowAsync(Name));

    /// <summary>Opens the popup after the top popup and those already waiting for it have closed. If none is open, opens it at once.</summary>
    public Task<TAnswer?> Queue() => AnswerOf<TAnswer>(PopupManager.QueueAsync(Name));
}

/// <summary>Type of popup with a parameter and an answer.</summary>
/// <typeparam name="TParameter">Type of the parameter.</typeparam>
/// <typeparam name="TAnswer">The answer is the default value if the popup was closed without one, or couldn't be shown.</typeparam>
public sealed record PopupKind<TParameter, TAnswer>(string Name, Func<BasePopupHandler<TParameter>> Build) : PopupKind(Name, Build)
{
    /// <inheritdoc cref="PopupKind{TAnswer}.Show"/>
    public Task<TAnswer?> Show(TParameter parameter) => AnswerOf<TAnswer>(PopupManager.ShowAsync(Name, parameter));

    /// <inheritdoc cref="PopupKind{TAnswer}.Queue"/>
    public Task<TAnswer?> Queue(TParameter parameter) => AnswerOf<TAnswer>(PopupManager.QueueAsync(Name, parameter));
}
