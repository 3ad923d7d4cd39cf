using VelModule.Core;

namespace Custom;

/// <summary>Shows the gifts of seven days. Closing the popup claims today's gift.</summary>
public sealed class DailyRewardPopup : BasePopupHandler
{
    public static readonly PopupKind<object> Kind = new(nameof(DailyRewardPopup), () => new DailyRewardPopup());

    private const float PrizeSize = 130;

    private readonly DailyRewardItem[] _days = [.. Enumerable.Range(0, RewardTables.Days.Count).Select(day => new DailyRewardItem(day))];
    private readonly Thing _greeting = new("Greeting", new Box(540, 44, 0, 351), new Label("A new gift every day!", 34, GameText.OnCream));
    private readonly UntilTomorrow _countdown;
    private readonly TextButton _claimButton;
    private DateTime _day; // the day whose gift can be claimed in this popup
    private DailyRewardItem? _today;

    private DailyRewardPopup()
    {
        _countdown = new("Next gift", new(540, 44, 0, 351), 34, ended: OnOpen);
        _claimButton = new(ButtonStyle.Green, "", new(360, 120, 0, -389), OnEscape);
        Body.Add(new Thing("Mascot", new Box(230, 253, 10, 508), new Image("mascot_gift")));
        Body.Add(new Panel(new(630, 954, 0, -33), [_greeting, _countdown.Thing, .. _days.Select(day => day.Thing), _claimButton.Thing])
        {
            Title = "Daily Gift",
            CloseAction = OnEscape,
        });
    }

    protected override bool HandleClickOutside => true;

    protected override void OnOpen()
    {
        _day = DateTimeWrapper.Today;
        _today = _days[DailyRewardManager.DailyRewardStreak];
        var isReceived = DailyRewardManager.DidReceive(_day);
        foreach (var day in _days) day.UpdateDailyRewardItem(DailyRewardManager.DailyRewardStreak, isReceived);
        _greeting.Active = !isReceived;
        _countdown.Thing.Active = isReceived;
        _claimButton.Text = isReceived ? "OK" : "Claim";
    }

    public override void OnEscape()
    {
        if (!CanEscape()) return;
        if (_today is not { } today || DailyRewardManager.DidReceive(_day)) Close();
        else Receive(today).Forget();
    }

    private async Task Receive(DailyRewardItem today)
    {
        using var screenLock = new ScreenMultiLock();
        var rewards = DailyRewardManager.Receive(_day);
        var items = new List<GainedRewardItem>();
        for (var i = 0; i < rewards.Count; i++)
        {
            var place = today.Thing.Position + new Vector2((i - (rewards.Count - 1) / 2f) * PrizeSize, 0);
            items.Add(new(rewards[i], new(PrizeSize, PrizeSize, place.X, place.Y)));
            today.Thing.Parent!.Add(items[i]);
            _ = items[i].Thing.CustomEnlarge();
        }
        await today.ShowGainAnimation();
        await CurrencyOverlay.Instance.Gain(items);
        Close();
    }
}
