using Tarnwick.Promotion;
using VovUzorudid.Store;

namespace Coppermere.OldToolkit;

/// <summary>The game's own ads. Their zones decide at which screens they appear.</summary>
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
