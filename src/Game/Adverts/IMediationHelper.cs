namespace Tarnwick.Promotion;

/// <summary>Brings adverts, which cover the whole screen. It may be anybody's, and may be away, slow or broken.</summary>
public interface IMediationHelper
{
    /// <param name="order">What this edition has ordered.</param>
    /// <param name="isPersonal">It may be chosen by what is known of the player.</param>
    /// <returns>Null if there is none now.</returns>
    Task<IAdvert?> Load(Order order, bool isPersonal);

    /// <summary>The player has switched the game's sounds off, or on again: adverts do the same.</summary>
    void SetAdsMuted(bool muted);
}

/// <summary>One that is at hand, and can be seen once.</summary>
public interface IAdvert
{
    /// <summary>Whose it is.</summary>
    string Network { get; }

    /// <summary>Dollars that it has brought in, once it was seen.</summary>
    float Revenue { get; }

    /// <param name="stop">Takes it away at once.</param>
    /// <returns>Whether the player has seen it to its end.</returns>
    Task<bool> Show(CancellationToken stop);
}
