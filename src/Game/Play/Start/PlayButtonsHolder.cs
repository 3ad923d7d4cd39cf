using HeartSystem;
using VelModule.CommonLog;
using VelModule.Core;

namespace Custom;

/// <summary>
/// The button that starts a level. Requires a life, which is only taken if the level is lost or left. Players who keep
/// losing the level also get a button that starts it with a free booster after a video ad.
/// </summary>
public sealed class PlayButtonsHolder : Part
{
    private const float VideoButtonY = -148;
    private const float CrownSeconds = 0.35f;

    private readonly TextButton _play;
    private readonly TextButton _videoButton;
    private readonly StreakCrown _crown = new(Box.TopLeft(92, 92, -24, -36));
    private readonly ReadyBoosters _boosters;
    private readonly Action<PlayButtonResult> _answer;
    private readonly string _zone;
    private int _level;

    /// <param name="zone">Name of the place in the ad statistics.</param>
    /// <param name="answer">Called when the level can start.</param>
    public PlayButtonsHolder(string text, Box place, ReadyBoosters boosters, string zone, Action<PlayButtonResult> answer) : base("Play", place)
    {
        (_boosters, _zone, _answer) = (boosters, zone, answer);
        _play = new(ButtonStyle.Green, text, new(place.Size.X, place.Size.Y), OnClickPlay);
        _play.Thing.Add(new UVStreamController("shine", 2) { RotationSet = -20 });
        _videoButton = new(ButtonStyle.Orange, "Free booster  <sprite=0>", new(420, 92, 0, VideoButtonY), () => OnClickPlayAd().Forget())
        {
            Pictures = [World.Current.Pictures["item_video"]],
        };
        Add(_play.Thing, _videoButton.Thing, _crown.Thing);
    }

    public CustomButton Button => _play.Button;

    private string? Popup => Thing.FindAbove<BasePopupHandler>()?.GetName();

    /// <summary>Key for counting how often the video ad is accepted.</summary>
    private string ChanceLogKey => $"{Popup}/VideoButton";

    /// <param name="offersVideoAd">False if a popup already offers help.</param>
    public void InitPlayButtons(int level, bool offersVideoAd = true)
    {
        _level = level;
        _videoButton.Thing.Active = offersVideoAd && RewardVideoAds.IsAvailableRewardVideoAd && FreeBooster.CanGive(level);
        _crown.Thing.Active = false;
        if (!_videoButton.Thing.Active) return;
        ChanceInfoLogger.Current.Announce(ChanceLogKey, How.EVENT_EXPOSURE);
        ChanceInfoLogger.Current.Show(ChanceLogKey, "free booster");
    }

    protected override void OnDisabled() => ChanceInfoLogger.Current.Leave(ChanceLogKey);

    /// <summary>Shows the crown of a winning streak on the button. Does nothing for levels won before, which start without the streak's rewards.</summary>
    public void ShowCrownAnim()
    {
        if (PlayerInfo.HasCleared(_level)) return;
        _crown.Thing.Active = true;
        _crown.Thing.CustomEnlarge(CrownSeconds);
    }

    /// <summary>Returns true if the player has a life, which isn't taken yet. Otherwise offers lives.</summary>
    private static bool TryUseHeart()
    {
        if (HeartManager.CanUseHeart(1)) return true;
        HeartPopup.Kind.Show().Forget();
        return false;
    }

    private void OnClickPlay()
    {
        if (TryUseHeart()) Play(_boosters.Selected);
    }

    private async Task OnClickPlayAd()
    {
        if (!TryUseHeart()) return;
        using var inputLock = new ScreenMultiLock();
        if (await RewardVideoAds.ShowVideoAd(_zone)) Play([.. _boosters.Selected, FreeBooster.Give($"{Popup}_Ad")]);
    }

    private void Play(IReadOnlyList<BoosterInfo> boosters) => _answer(new(GoToLevel: true, _level, boosters));
}
