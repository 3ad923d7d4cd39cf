using VelModule.CommonLog;

namespace Coppermere.Player;

public interface IVideoAds
{
    bool IsReady { get; }

    /// <summary>Returns false if the player hasn't watched the whole video.</summary>
    Task<bool> Show(string zone);
}

/// <summary>Shows rewarded videos. There are none without a <see cref="Source"/>.</summary>
public sealed class RewardVideoAds
{
    private IVideoAds? _source;

    public static IVideoAds? Source
    {
        get => GameLoop.Current.GetSingleton<RewardVideoAds>()._source;
        set => GameLoop.Current.GetSingleton<RewardVideoAds>()._source = value;
    }

    public static bool IsAvailableRewardVideoAd => Source is { IsReady: true };

    /// <summary>Returns whether the player has earned the reward.</summary>
    /// <param name="zone">Place in the game where the player has asked for the video.</param>
    public static async Task<bool> ShowVideoAd(string zone) =>
        Source is { IsReady: true } source && await ChanceInfoLogger.Current.Choose(Classification.REWARD, zone, Show(source, zone));

    private static async Task<ErrorReason> Show(IVideoAds source, string zone) => await source.Show(zone) ? ErrorReason.Ok : new(false, "not seen to its end");
}
