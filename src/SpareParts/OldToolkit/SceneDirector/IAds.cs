namespace Coppermere.OldToolkit;

/// <summary>Shows ads between screens.</summary>
public interface IAds
{
    /// <summary>The player has paid and sees no ads.</summary>
    bool IsPayer { get; }

    bool IsPossibleToShowInterstitial(string screen, bool isEntering);

    /// <param name="screen">Name of the screen that opens or closes.</param>
    /// <param name="isEntering">The screen is opening, not closing.</param>
    /// <param name="closed">Called exactly once, even if no ad was shown.</param>
    void ShowInterstitial(string screen, bool isEntering, Action closed);
}
