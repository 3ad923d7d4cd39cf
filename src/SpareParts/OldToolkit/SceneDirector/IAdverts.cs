namespace Coppermere.OldToolkit;

/// <summary>Shows adverts between screens.</summary>
public interface IAdverts
{
    /// <summary>The player has paid and sees no adverts.</summary>
    bool IsPayer { get; }

    bool IsPossibleToShowInterstitial(string screen, bool isEntering);

    /// <param name="screen">Name of the screen that opens or closes.</param>
    /// <param name="isEntering">The screen is opening, not closing.</param>
    /// <param name="closed">Called exactly once, even if no advert was shown.</param>
    void ShowInterstitial(string screen, bool isEntering, Action closed);
}
