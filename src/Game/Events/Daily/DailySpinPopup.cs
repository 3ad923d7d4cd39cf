using VelModule.Core;

namespace Custom;

/// <summary>The daily wheel of fortune. The player owns the prize before the wheel turns.</summary>
public sealed class DailySpinPopup : BasePopupHandler
{
    public static readonly PopupKind<object> Kind = new(nameof(DailySpinPopup), () => new DailySpinPopup());

    private const float WheelHeight = 90; // height of the wheel's center, from the middle of the screen
    private const float UpperRow = -417;
    private const float LowerRow = -518; // height of the row with "Spin", the same as that of "Play" on the map
    private const float PrizeSize = 84;
    private const float PrizeScale = 3;
    private const float ShowSeconds = 0.9f;
    private const float GainInterval = 0.25f;

    private static readonly TextStyle OnTitle = new("on the wheel's title", Color.White, Color.Parse("#8E1230"));

    private readonly Wheel _wheel = new(1.18f, WheelHeight);
    private readonly Thing _prizes = new("Prizes", Box.Fill());
    private readonly Thing _confetti = new("Confetti", new Box(0, 0, 0, 660), new SortGroup());
    private readonly Label _spins = new("", 32, GameText.OnBoard);
    private readonly Thing _spinLabel = new("Spins", new Box(340, 50), new Image("label_dark") { TakesTouches = false });
    private readonly UntilTomorrow _nextSpin = new("Free spin", Box.Fill(50, 2, 10, 0), 28, GameText.OnBoard);
    private readonly TextButton _spinButton;
    private readonly TextButton _buySpinButton;
    private readonly TextButton _buySpinToSeasonCoinButton;
    private readonly TextButton _videoButton;
    private readonly Season? _season = Season.Current; // the season whose coins can buy a spin
    private int _arriving; // number of bought spins that are not yet added to the visible count
    private bool _isTurning;
    private bool _offersVideo;

    private DailySpinPopup()
    {
        string[] names = ["coin", "item_spin", "item_video", ItemPictures.Of(_season?.Coin ?? Items.Coin)];
        IReadOnlyList<Picture> icons = [.. names.Select(name => World.Current.Pictures[name])];
        _spinButton = new(ButtonStyle.Green, "Spin", Button(), OnClickSpin);
        _buySpinButton = new(ButtonStyle.Orange, $"+{Sales.SpinsInPack} <sprite=1>  <sprite=0> {Sales.Spins.Price}", new(270, 76), () => Buy(Sales.Spins))
        {
            Pictures = icons, IsGuarded = true,
        };
        _buySpinToSeasonCoinButton = new(ButtonStyle.Blue, $"+1  <sprite=3> {Sales.SeasonSpin?.Price}", new(190, 76), () => Buy(Sales.SeasonSpin))
        {
            Pictures = icons, IsGuarded = true,
        };
        _videoButton = new(ButtonStyle.Green, "<sprite=2> Spin again", Button(), () => OnClickVideo().Forget()) { Pictures = icons };
        Body.Add(_wheel);
        Body.Add(new TitleBoard("title_wheel", "Daily Spin", OnTitle, y: 538));
        _spinLabel.Add(new Thing("Ticket", Box.Left(72, 72, x: -24), new Image("item_spin") { TakesTouches = false }));
        _spinLabel.Add(new Thing("Count", Box.Fill(50, 2, 10, 0), _spins));
        _spinLabel.Add(_nextSpin.Thing);
        Body.Add(_spinLabel);
        Body.Add(new Thing("Prices", new Box(700, 76, 0, UpperRow), new Row(gap: 12)) { _buySpinButton.Thing, _buySpinToSeasonCoinButton.Thing });
        Body.Add(new Thing("Buttons", new Box(700, 128, 0, LowerRow), new Row(gap: 12)) { _spinButton.Thing, _videoButton.Thing });
        Body.Add(new Thing("Close", new Box(76, 80, 312, 582), new Image("button_red_round"), new CustomButton(OnEscape)));
        Body.Add(_prizes);
        Body.Add(_confetti);
        Focus.FirstButton = _spinButton.Button;

        static Box Button() => new(396, 128);
    }

    public override void OnEscape()
    {
        if (!CanEscape()) return;
        if (_offersVideo) _offersVideo = false;
        else Close();
    }

    // Updates everything in each frame, because a new day may begin while the popup is open.
    protected override void OnUpdate()
    {
        var count = DailySpinManager.Instance.SpinCount - _arriving;
        _spins.Text = count switch { 0 => "", 1 => "1 spin left", _ => $"{count} spins left" };
        _nextSpin.Thing.Active = count == 0;
        _spinButton.Thing.Active = _isTurning || !_offersVideo && count > 0;
        _spinButton.Button.IsUsable = !_isTurning && _arriving == 0;
        _buySpinButton.Thing.Active = !_isTurning && !_offersVideo && count + _arriving == 0;
        _buySpinToSeasonCoinButton.Thing.Active = _buySpinButton.Thing.Active && _season is not null && Season.Current == _season;
        _videoButton.Thing.Active = !_isTurning && _offersVideo;
        // Buttons with prices are in the upper row, because the player has just clicked "Spin" in the lower one. The number of spins takes the other row.
        _spinLabel.Box!.Offset = new(0, _buySpinButton.Thing.Active ? LowerRow : UpperRow);
    }

    private void OnClickSpin()
    {
        if (DailySpinManager.Instance.Spin() is { } prize) Show(prize).Forget();
    }

    private void Buy(Sale? spins)
    {
        var before = DailySpinManager.Instance.SpinCount;
        if (spins is not null && CoinCheckout.TryToBuy(spins)) ShowGain(DailySpinManager.Instance.SpinCount - before).Forget();
    }

    private async Task ShowGain(int count)
    {
        _arriving = count;
        while (_arriving > 0)
        {
            _arriving--;
            World.Sounds.Play("sfx_reward_chest_get_item");
            _ = _spins.Thing.Parent!.PunchScale(new(0.2f), GainInterval, swings: 3);
            await Wait.Seconds(GainInterval, WhileLive);
        }
    }

    private async Task OnClickVideo()
    {
        using (new ScreenMultiLock())
        {
            if (!await RewardVideoAds.ShowVideoAd("DailyspinChancePopup")) return;
        }
        _offersVideo = false;
        await Show(DailySpinManager.SpinForVideo());
    }

    /// <summary>Turns the wheel, then makes the prize grow and fly to the bar that counts it.</summary>
    private async Task Show(RewardInfo prize)
    {
        using var screenLock = new ScreenMultiLock();
        var item = new GainedRewardItem(prize, new(PrizeSize, PrizeSize)); // created before the wheel turns, so that no bar counts the prize too early
        item.Thing.Scale = Vector2.Zero;
        _prizes.Add(item);
        _isTurning = true;
        await _wheel.Turn(prize);
        item.Thing.WorldPosition = _wheel.PrizePlace;
        World.Sounds.Play("daily_calender_reward");
        var rays = new Thing("Rays", new Box(900, 900, 0, WheelHeight), new Image("rays") { TakesTouches = false }, new ShineRotate(20));
        _prizes.Add(rays);
        rays.Index = 0;
        _ = rays.ScaleTo(1, 0.4f).From(Vector2.Zero);
        _ = item.Thing.SlideTo(new(0, WheelHeight), 0.5f).With(Ease.OutCubic);
        await item.Thing.ScaleTo(PrizeScale, 0.5f).From(Vector2.One).With(Ease.OutBack);
        EffectHandler.CreateEffect("ClearConfetti", _confetti);
        await Wait.Seconds(ShowSeconds, WhileLive);
        _ = rays.ScaleTo(0, 0.3f).Then(rays.Destroy);
        await CurrencyOverlay.Instance.Gain([item]);
        OfferVideo();
        _isTurning = false;
    }

    private void OfferVideo()
    {
        if (DailySpinManager.DidShowDoubleChanceToday || !RewardVideoAds.IsAvailableRewardVideoAd) return;
        DailySpinManager.DidShowDoubleChanceToday = _offersVideo = true;
    }
}
