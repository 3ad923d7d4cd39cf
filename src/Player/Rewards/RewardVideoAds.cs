using VelModule.CommonLog;

namespace Coppermere.Player;

/// <summary>Shows short films, for which players get something.</summary>
public interface IVideoAds
{
    bool IsReady { get; }

    /// <summary>False when the film was not seen to its end.</summary>
    Task<bool> Show(string zone);
}

/// <summary>The one door to films for rewards. Without anybody behind it there are none.</summary>
public sealed class RewardVideoAds
{
    private IVideoAds? _source;

    /// <summary>Where the films come from.</summary>
    public static IVideoAds? Source
    {
        get => GameLoop.Current.The<RewardVideoAds>()._source;
        set => GameLoop.Current.The<RewardVideoAds>()._source = value;
    }

    public static bool IsAvailableRewardVideoAd => Source is { IsReady: true };

    /// <summary>True when the player has earned the reward.</summary>
    /// <param name="zone">Where in the game he has asked for the film.</param>
    public static async Task<bool> ShowVideoAd(string zone) =>
        Source is { IsReady: true } source && await ChanceInfoLogger.Current.Choose(Classification.REWARD, zone, Show(source, zone));

    private static async Task<ErrorReason> Show(IVideoAds source, string zone) => await source.Show(zone) ? ErrorReason.Ok : new(false, "not seen to its end");
}
