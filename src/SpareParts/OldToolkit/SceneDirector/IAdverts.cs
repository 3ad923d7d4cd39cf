namespace Coppermere.OldToolkit;

/// <summary>What the director asks of whoever shows adverts between screens. Without one there are none.</summary>
public interface IAdverts
{
    /// <summary>He has paid, and is never asked to watch any.</summary>
    bool IsPayer { get; }

    bool IsPossibleToShowInterstitial(string screen, bool isEntering);

    /// <param name="screen">The name of what comes or goes.</param>
    /// <param name="isEntering">Whether it comes.</param>
    /// <param name="closed">Called once in any case, also when nothing was shown.</param>
    void ShowInterstitial(string screen, bool isEntering, Action closed);
}
