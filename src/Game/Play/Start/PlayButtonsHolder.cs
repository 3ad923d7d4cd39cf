using HeartSystem;
using VelModule.CommonLog;
using VelModule.Core;

namespace Custom;

/// <summary>
/// The button that leads into a level. It asks for a life, which is only paid when the level is lost. Whoever is stuck can
/// watch a film on the way, and starts with one more booster.
/// </summary>
public sealed class PlayButtonsHolder : Part
{
    private const float FilmPlace = -148; // below the panel
    private const float CrownSeconds = 0.35f;

    private readonly TextButton _play;
    private readonly TextButton _film;
    private readonly StreakCrown _crown = new(Box.TopLeft(92, 92, -24, -36));
    private readonly ReadyBoosters _boosters;
    private readonly Action<PlayButtonResult> _answer;
    private readonly string _zone;
    private int _level;

    /// <param name="text">The text on the button.</param>
    /// <param name="boosters">Among which the player chooses.</param>
    /// <param name="zone">Their films are counted under this.</param>
    /// <param name="answer">The way is free.</param>
    public PlayButtonsHolder(string text, Box place, ReadyBoosters boosters, string zone, Action<PlayButtonResult> answer) : base("Play", place)
    {
        (_boosters, _zone, _answer) = (boosters, zone, answer);
        _play = new(ButtonStyle.Green, text, new(place.Size.X, place.Size.Y), OnClickPlay);
        _play.Thing.Add(new UVStreamController("shine", 2) { RotationSet = -20 });
        _film = new(ButtonStyle.Orange, "Free booster  <sprite=0>", new(420, 92, 0, FilmPlace), () => OnClickPlayAd().Forget())
        {
            Pictures = [World.Current.Pictures["item_video"]],
        };
        Add(_play.Thing, _film.Thing, _crown.Thing);
    }

    public CustomButton Button => _play.Button;

    private string? Popup => Thing.FindAbove<BasePopupHandler>()?.GetName();

    /// <summary>It is counted under this what becomes of the film.</summary>
    private string ChanceLogKey => $"{Popup}/VideoButton";

    /// <param name="level">To which they lead.</param>
    /// <param name="offersFilm">No popup does so.</param>
    public void InitPlayButtons(int level, bool offersFilm = true)
    {
        _level = level;
        _film.Thing.Active = offersFilm && RewardVideoAds.IsAvailableRewardVideoAd && FreeBooster.CanGive(level);
        _crown.Thing.Active = false;
        if (!_film.Thing.Active) return;
        ChanceInfoLogger.Current.Announce(ChanceLogKey, How.EVENT_EXPOSURE);
        ChanceInfoLogger.Current.Show(ChanceLogKey, "free booster");
    }

    protected override void OnDisabled() => ChanceInfoLogger.Current.Leave(ChanceLogKey);

    /// <summary>The crown of a winning streak lands on the button. Only new levels begin with its gifts.</summary>
    public void ShowCrownAnim()
    {
        if (PlayerInfo.HasCleared(_level)) return;
        _crown.Thing.Active = true;
        _crown.Thing.CustomEnlarge(CrownSeconds);
    }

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
        using var hands = new ScreenMultiLock();
        if (await RewardVideoAds.ShowVideoAd(_zone)) Play([.. _boosters.Selected, FreeBooster.Give($"{Popup}_Ad")]);
    }

    private void Play(IReadOnlyList<BoosterInfo> boosters) => _answer(new(GoToLevel: true, _level, boosters));
}
