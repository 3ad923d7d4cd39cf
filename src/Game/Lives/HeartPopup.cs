using HeartSystem;
using Utility;
using VelModule.CommonLog;
using VelModule.Core;

namespace Custom;

/// <summary>Shows the player's lives, the time until the next one, and all ways to get more.</summary>
public sealed class HeartPopup : BasePopupHandler
{
    public static readonly PopupKind<object> Kind = new(nameof(HeartPopup), () => new HeartPopup());

    private const string LastVideoAdKey = "FREE_BOOSTER_AD_LAST_WATCHED_DATE";
    private const float GainSeconds = 0.8f;
    private const float Width = 630;
    private const float Gap = 16;
    private const float HeightWithoutButtons = 430;

    private readonly Image _picture = new() { Shape = ImageShape.Fitted };
    private readonly Label _count = new("", 96, GameText.OnRed);
    private readonly Label _message = new("", 36, GameText.OnCream);
    private readonly Thing _bonusMax = new("BonusMax", Box.TopRight(110, 110, 16, 10),
        new Image(Heart.BonusLimitPicture ?? Heart.GetBonusMaxHeartIcon(6)) { Shape = ImageShape.Fitted });
    private readonly TextButton _refill;
    private readonly TextButton _inbox;
    private readonly TextButton _videoAd;
    private readonly TextButton _unlimited;
    private readonly TextButton _done;
    private readonly Thing _buttons;
    private readonly Panel _panel;

    private HeartPopup()
    {
        IReadOnlyList<Picture> icons = [World.Current.Pictures["coin"], World.Current.Pictures["item_video"]];
        var size = new Vector2(480, 92);
        _refill = new(ButtonStyle.Green, "", new(size.X, size.Y), Refill) { Pictures = icons, IsGuarded = true };
        _inbox = new(ButtonStyle.Blue, "Take one from the mail", new(size.X, size.Y), OnClickMailBox);
        _videoAd = new(ButtonStyle.Blue, "+1  <sprite=1>", new(size.X, size.Y), () => OnClickWatchAd().Forget()) { Pictures = icons };
        _unlimited = new(ButtonStyle.Orange, $"1 hour unlimited  <sprite=0> {Sales.HourOfHearts.Price}", new(size.X, size.Y), () => Buy(Sales.HourOfHearts))
        {
            Pictures = icons, IsGuarded = true,
        };
        _done = new(ButtonStyle.Green, "OK", new(330, 100), () => Close());
        var timer = new TimerHolder(Box.Bottom(130, 32, y: -22), 28, GameText.OnCream, TimerDisplayFormat.Heart);
        timer.SetTimer(HeartManager.BonusMaxKey);
        _bonusMax.Add(timer);
        Thing.Add(CoinStatusBarHandler.CreateForPopup());
        _buttons = new("Buttons", Box.Fill(0, 46, 0, 0), new Column(Gap) { Align = Align.Bottom }) { _refill, _inbox, _videoAd, _unlimited, _done };
        _panel = new(new(Width, 0),
            new Thing("Field", Box.Top(550, 280, y: 88), new Image("panel_inner"))
            {
                new Thing("Heart", new Box(190, 190, 0, 28), _picture) { new Thing("Count", Box.Fill(0, 10, 0, 0), _count) },
                _bonusMax,
                new Thing("Message", Box.Bottom(530, 46, y: 16), _message),
            },
            _buttons)
        {
            Title = "Lives",
            CloseAction = () => Close(),
        };
        Body.Add(_panel);
    }

    /// <summary>The player got a life for a video ad within the last 30 minutes.</summary>
    public static bool DidWatchedHeartAdLast30Min
    {
        get => PreferencesHelper.GetDidWithinTime(LastVideoAdKey, TimeSpan.FromMinutes(30));
        set => PreferencesHelper.SetDidNow(LastVideoAdKey, value);
    }

    protected override bool HandleClickOutside => true;

    protected override void OnEnabled() => UpdateEverySecond().Forget();

    private async Task UpdateEverySecond()
    {
        while (true)
        {
            Show();
            await Wait.Seconds(1, WhileLive);
        }
    }

    private void Show()
    {
        HeartManager.RestoreDueHearts();
        var (count, isEndless, isFull) = (HeartManager.GetHeart(), HeartManager.IsInfiniteHeart, HeartManager.IsFull);
        _picture.Picture = World.Pictures[isEndless ? "item_hearts_endless" : "heart"];
        _count.Text = isEndless ? "" : $"{count}";
        _message.Text = isEndless ? $"Unlimited lives for {Heart.Write(Heart.LeftOf(HeartManager.GetInfiniteHeartTimer()))}"
            : isFull ? "Your lives are full!"
            : $"Next life in {Heart.Write(Heart.LeftOf(HeartManager.GetHeartTimer()))}";
        _bonusMax.Active = Heart.BonusLimitPicture is not null;
        _refill.Text = $"Fill up  <sprite=0> {Sales.Hearts.Price}";
        _refill.Thing.Active = !isEndless && !isFull;
        _inbox.Thing.Active = _refill.Thing.Active && MailBox.SavedHeartCount > 0;
        _videoAd.Thing.Active = _refill.Thing.Active && !_inbox.Thing.Active && RewardVideoAds.IsAvailableRewardVideoAd;
        _unlimited.Thing.Active = !isEndless;
        _done.Thing.Active = isEndless;
        _panel.Thing.Box!.Size = new(Width, HeightWithoutButtons + _buttons.Where(button => button.Active).Sum(button => button.Box!.Size.Y + Gap));
    }

    private void Refill()
    {
        if (HeartManager.IsFull) Show(); // the lives have filled up since the last update, so there is nothing to buy
        else Buy(Sales.Hearts);
    }

    private void Buy(Sale lives)
    {
        if (CoinCheckout.TryToBuy(lives)) ShowGain().Forget();
    }

    private void OnClickMailBox()
    {
        MailBox.UseSavedHeart();
        ShowGain().Forget();
    }

    private async Task OnClickWatchAd()
    {
        using var inputLock = new ScreenMultiLock();
        if (!await RewardVideoAds.ShowVideoAd(nameof(HeartPopup))) return;
        DidWatchedHeartAdLast30Min = true;
        if (HeartManager.IsFull) // the lives have filled up during the ad
        {
            MailBox.AddSavedHeart(1);
            Wallet.Save(); // also uploads the change
            MessageBoxAnim.Show("This life waits in your mail.");
        }
        else
        {
            using (new TallymanTransactionLogger(TallymanStatus.EARN_AD)) HeartManager.AddHeart(1, "HeartPopupAd");
        }
        await ShowGain();
    }

    /// <summary>Shows the new lives for a moment, then closes.</summary>
    private async Task ShowGain()
    {
        using var inputLock = new ScreenMultiLock();
        Show();
        Landing.Show(_picture.Thing);
        await Wait.Seconds(GainSeconds, WhileLive);
        Close();
    }
}
