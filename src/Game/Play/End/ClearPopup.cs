using Tarnwick.Promotion;

namespace Custom;

/// <summary>
/// Celebrates a won level: shows score, stars, and progress towards the chest of the episode. All rewards are already booked. Returns
/// how the map opens afterwards.
/// </summary>
public sealed class ClearPopup : BasePopupHandler<GameEndResult>
{
    public static readonly PopupKind<GameEndResult, LevelPageParameters> Kind = new(nameof(ClearPopup), () => new ClearPopup());

    private const float CountSeconds = 0.9f;
    private const float SecondsWithoutAds = 20; // time without full-screen ads, so that none covers the animation of a new land

    private readonly ShineRotate _rays = new(20);
    private readonly StarsHolder _stars = new(size: 216, 0, 425, side: new(186, -72));
    private readonly Thing _confetti = new("Confetti", new Box(0, 0, 0, 660), new SortGroup());
    private readonly Image _mascot = new("mascot_cheer");
    private readonly Label _score = new("", 66, GameText.OnOrange);
    private readonly MissionsHolder _goals = new(0, -58, size: 0.72f);
    private readonly GaugeWithText _episode = new(new(400, 44, -50, -22));
    private readonly Label _chestLabel = new("", 28, GameText.OnCream);
    private readonly Image _chest = new();
    private readonly CustomButton _chestButton;
    private readonly TextButton _next;
    private readonly Panel _panel;
    private GameEndResult? _result;
    private LevelPageParameters _mapParameters = new(0, GoToNextLevel: false, PlayAnimation: false);

    private ClearPopup()
    {
        _chestButton = new(() => RewardBubble.Show(EpisodeClearManager.ChestOf(_result!.Level).All, new(0, 48), _chest.Thing));
        _next = new(ButtonStyle.Green, "Next!", new(358, 118, 0, -250), () => QuitPopup(goToNextLevel: true).Forget());
        _next.Thing.Add(new UVStreamController("shine", 2) { RotationSet = -20 });
        _panel = new(new(630, 700, 0, -105),
            new Thing("Field", new Box(326, 216, 112, 136), new Image("panel_inner"))
            {
                new Thing("Title", new Box(300, 44, 0, 76), new Label("Score", 34, GameText.OnCream)),
                new Thing("Score", new Box(320, 70, 0, 18), _score),
                _goals,
            },
            new Thing("Mascot", new Box(252, 277, -172, 134), _mascot),
            new Thing("Episode", new Box(552, 130, 0, -104), new Image("panel_inner"))
            {
                new Thing("Title", new Box(400, 40, -50, 32), _chestLabel),
                _episode,
                new Thing("Chest", Box.Right(106, 106, x: 14), _chest, _chestButton),
            },
            _next.Thing)
        {
            CloseAction = () => QuitPopup(goToNextLevel: false).Forget(),
        };
        Body.Add(new Thing("Rays", new Box(1100, 1100, 0, 400), new Image("rays"), _rays));
        Body.Add(_panel);
        Body.Add(_stars);
        Body.Add(_confetti);
        Focus.FirstButton = _next.Button;
    }

    private bool CanLeave
    {
        get => _next.Thing.Active;
        set => _next.Thing.Active = _panel.CloseButton!.Active = _chestButton.Enabled = value;
    }

    private bool IsInLastLand => _result is not null && ThemeInfo.Current.GetDrawInfoFromLevelIndex(_result.Level) == ThemeInfo.Current.DrawInfos[^1];

    private bool IsLastLevel => _result?.Level == ThemeInfo.Current.MaxLevel;

    public override void OnEscape()
    {
        if (CanLeave) QuitPopup(goToNextLevel: false).Forget();
    }

    protected override void OnOpen(GameEndResult result)
    {
        _result = result;
        World.Sounds.Play("sfx_clearpopup");
        CanLeave = false;
        _mapParameters = new(result.Level, GoToNextLevel: false, PlayAnimation: result.IsFirstClear);
        if (IsLastLevel) _next.Text = "Close!";
        _panel.UpdateLevelTitle(result.Level);
        _mascot.Picture = World.Pictures[result.Stars == StarsHolder.StarsCount ? "mascot_proud" : "mascot_cheer"];
        _score.Write($"{0:N0}");
        _goals.UpdateMissions(result.Session, areMet: true);
        _stars.UpdateStars(0).Forget();
        ShowEpisode(result);
    }

    protected override void OnOpened() => Celebrate(_result!).Forget();

    // Stops the rays of light while another popup is in front, to save drawing time.
    protected override void OnUpdate() => _rays.Enabled = PopupManager.CurrentPopup == this;

    protected override void OnClosed()
    {
        _goals.Clear();
    }

    // Shows the progress towards the chest as it was before this win. The animation then adds the level.
    private void ShowEpisode(GameEndResult result)
    {
        var (cleared, max) = (EpisodeClearManager.GetCurrentGauge(), EpisodeClearManager.GetGaugeMax(result.Level));
        var isChestTaken = !result.IsFirstClear && result.Level <= EpisodeClearManager.LastEpisodeRewardIndex;
        _chest.Picture = World.Pictures["chest"];
        _chestButton.IsUsable = true;
        _chestLabel.Text = $"On the way to the {(IsInLastLand ? "last" : "next")} chest";
        if (isChestTaken) ShowTaken("You already have this chest");
        _episode.UpdateGauge(isChestTaken ? max : result.IsFirstClear ? cleared - 1 : cleared, max, instant: true);
    }

    private void ShowTaken(string text)
    {
        _chest.Picture = World.Pictures["check"];
        _chestButton.IsUsable = false;
        _chestLabel.Text = text;
    }

    private async Task Celebrate(GameEndResult result)
    {
        await Guarded.Call(this, popup => popup.CountUp(result)); // continues after an error, because the player must be able to leave the popup
        if (!IsLive) return;
        CanLeave = true;
        _ = _next.Thing.CustomEnlarge();
    }

    private async Task CountUp(GameEndResult result)
    {
        _ = Thing.Run(0, result.Score, CountSeconds, score => _score.Write($"{(int)score:N0}"));
        await _stars.UpdateStars(result.Stars, playAnimation: true);
        if (result.Stars == StarsHolder.StarsCount) EffectHandler.CreateEffect("ClearConfetti", _confetti);
        if (result.IsFirstClear)
        {
            await _episode.UpdateGauge(EpisodeClearManager.GetCurrentGauge(), EpisodeClearManager.GetGaugeMax(result.Level));
            World.Sounds.Play("gauge_up");
            _ = _chest.Thing.PunchScale(new(0.2f), 0.4f, swings: 3);
        }
        if (result.WinResult?.PiggyBankGain is { } gain) await PiggyBankNews.Show(gain);
        else await QuestClearRibbonPopup.ShowNews();
        if (result.WinResult?.Chest is not { } chest) return;
        await EpisodeClearPopup.Open(chest, IsLastLevel);
        ShowTaken("The chest is yours!");
    }

    private async Task QuitPopup(bool goToNextLevel)
    {
        var offer = BundleOffers.GetBundleIdCanShowOnClear() ?? _result?.WinResult?.Offer;
        var opensLand = _mapParameters.PlayAnimation && ThemeInfo.Current.IsLastOfEpisode(_mapParameters.PreviousLevelIndex);
        if (opensLand) AdManager.Instance.SkipInterstitial(SecondsWithoutAds);
        else if (offer is not null) await BundlePopup.OpenAutomatically(offer);
        Close(_mapParameters with { GoToNextLevel = goToNextLevel, Offer = opensLand ? offer : null, HasSeenOffer = !opensLand && offer is not null });
    }
}
