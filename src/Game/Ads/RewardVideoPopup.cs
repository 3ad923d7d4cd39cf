using VelModule.Core;

namespace Custom;

/// <summary>Offers three videos a day, which bring coins and boosters.</summary>
public sealed class RewardVideoPopup : BasePopupHandler
{
    public static readonly PopupKind<object> Kind = new(nameof(RewardVideoPopup), () => new RewardVideoPopup());

    private const float StepWidth = 160;

    private readonly Thing[] _checks = [.. RewardTables.Videos.Select(_ => new Thing("Check", new Box(72, 72, 44, -34), new Image("check")))];
    private readonly GaugeHandler _gauge = new(new(3 * StepWidth, 38, 0, -75), "item_video");
    private readonly TextButton _videoButton;

    private RewardVideoPopup()
    {
        _videoButton = new(ButtonStyle.Green, "", new(380, 110, 0, -260), () => OnClickVideo().Forget()) { Pictures = [World.Current.Pictures["item_video"]] };
        var steps = new Thing("Steps", new Box(550, 170, 0, 70), new Row());
        for (var i = 0; i < _checks.Length; i++)
            steps.Add(new Thing("Step", new Box(StepWidth, 150)) { new RewardDrawer(RewardTables.Videos[i], new(106, 106)).Thing, _checks[i] });
        Body.Add(new Thing("Mascot", new Box(255, 280, 0, 455), new Image("mascot_cheer")));
        Body.Add(new Panel(new(630, 700),
            new Thing("Field", new Box(550, 300, 0, 25), new Image("panel_inner")),
            new Thing("Text", new Box(540, 44, 0, 210),
                new Label($"Each film brings {RewardTables.VideoCoins.Count} coins and a booster!", 30, GameText.OnCream)),
            steps,
            _gauge.Thing,
            new UntilTomorrow("New films", new(540, 40, 0, -160), 30, ended: OnOpen).Thing,
            _videoButton.Thing)
        {
            Title = "Free Gifts",
            CloseAction = () => Close(),
        });
    }

    protected override bool HandleClickOutside => true;

    protected override void OnOpen()
    {
        Show(animates: false);
    }

    private Task Show(bool animates)
    {
        var watched = RewardVideo.TodayWatchCount;
        for (var i = 0; i < _checks.Length; i++) _checks[i].Active = i < watched;
        _videoButton.Text = $"<sprite=0> Watch film {Math.Min(watched + 1, _checks.Length)}";
        _videoButton.Button.IsUsable = RewardVideo.IsAvailable;
        return _gauge.UpdateGauge((float)watched / _checks.Length, instant: !animates);
    }

    private async Task OnClickVideo()
    {
        IReadOnlyList<RewardInfo> rewards;
        if (!RewardVideo.IsAvailable) // the player has watched today's videos on another device, and that game was loaded while the popup was open
        {
            await Show(animates: false);
            return;
        }
        using (new ScreenMultiLock())
        {
            if (!RewardVideoAds.IsAvailableRewardVideoAd)
            {
                Notices.NoVideo.Show().Forget();
                return;
            }
            var index = RewardVideo.TodayWatchCount;
            if (!await RewardVideoAds.ShowVideoAd("StoreCoinButton")) return;
            rewards = RewardVideo.Receive(index);
            using (RewardsOnTheWay.Current.HoldBack(rewards)) await Show(animates: true);
        }
        await RewardPopup.Kind.Show(new(rewards, "Your reward!"));
        if (!RewardVideo.IsAvailable) Close();
    }
}
