namespace Tarnwick.Promotion;

/// <summary>Loads fullscreen ads. An implementation may be unavailable, slow or fail.</summary>
public interface IMediationHelper
{
    /// <param name="isPersonal">The ad may be chosen by data about the player.</param>
    /// <returns>Null if no ad is available now.</returns>
    Task<IAd?> Load(Order order, bool isPersonal);

    /// <summary>Called before each ad.</summary>
    /// <param name="muted">The player has switched off the sounds of the game.</param>
    void SetAdsMuted(bool muted);
}

/// <summary>A loaded ad, which can be shown once.</summary>
public interface IAd
{
    /// <summary>Name of the network that supplied the ad.</summary>
    string Network { get; }

    /// <summary>Money earned by the ad, in dollars. Known after the ad was shown.</summary>
    float Revenue { get; }

    /// <param name="stop">Closes the ad at once when it is canceled.</param>
    /// <returns>True if the player watched to the end.</returns>
    Task<bool> Show(CancellationToken stop);
}
