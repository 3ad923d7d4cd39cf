using Tarnwick.Promotion;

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
    public Task<TAnswer?> Show(TAsk ask) => Read(PopupManager.ShowAsync(Name, ask));

    /// <summary>Opens it when all before it have closed.</summary>
    public Task<TAnswer?> Queue(TAsk ask) => Read(PopupManager.QueueAsync(Name, ask));

    // Where an advert follows the popup, the player's way goes on behind it.
    private async Task<TAnswer?> Read(Task<object?> closed)
    {
        if (await closed is not TAnswer answer) return default;
        await AdManager.Instance.ShowInterstitial(Name);
        return answer;
    }
}
