using Tarnwick.Promotion;
using VovUzorudid.Store;

namespace Coppermere.OldToolkit;

/// <summary>Shows the ads of the <see cref="AdManager"/>, whose settings decide at which screens ads appear.</summary>
internal sealed class GameAds : IAds
{
    public bool IsPayer => Tallyman.IsRich;

    public bool IsPossibleToShowInterstitial(string screen, bool isEntering) => AdManager.Instance.IsPossibleToShowInterstitial(screen, isEntering);

    public void ShowInterstitial(string screen, bool isEntering, Action closed) => Show(screen, isEntering, closed).Forget();

    private static async Task Show(string screen, bool isEntering, Action closed)
    {
        await AdManager.Instance.ShowInterstitial(screen, isEntering);
        closed();
    }
}
