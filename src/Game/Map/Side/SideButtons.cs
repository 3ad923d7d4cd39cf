using HeartSystem;
using Utility;
using VovUzorudid.Store;

namespace Custom;

/// <summary>The buttons at the sides of the map. Whoever makes an offer or an event adds its row here.</summary>
internal sealed class SideButtons : Part
{
    private const float BetweenLooks = 0.5f; // seconds

    /// <summary>What is the player's.</summary>
    private static readonly SideButton[] Left =
    [
        new("Daily", "calendar", () => "Daily", () => DailyRewardManager.IsOpen, () => DailyRewardPopup.Kind.Show(null))
        {
            Badge = () => DailyRewardManager.CanReceive ? 1 : 0,
        },
        new("Spin", "item_spin", () => "Spin", () => DailySpinManager.SpinCount > 0, () => DailySpinPopup.Kind.Show(null))
        {
            Badge = () => DailySpinManager.SpinCount,
        },
        new("Mail", "item_mail", () => "Mail", () => MailBox.SavedHeartCount > 0, () => MailBoxPopup.Kind.Show(null)) { Badge = () => MailBox.SavedHeartCount },
        new("Bag", "item_bag", () => "Bag", () => true, () => InventoryPopup.Kind.Show(null)),
    ];

    /// <summary>What he can get.</summary>
    private static readonly SideButton[] Right =
    [
        new("Video", "item_video", () => "Free", () => !Tallyman.IsRich && RewardVideo.IsLeft && RewardVideoAds.IsAvailableRewardVideoAd, () => RewardVideoPopup.Kind.Show(null)),
        new("Beginner", "bundle_beginner", () => "5X", () => !HasBoughtBeginner, () => BundlePopup.Kind.Show(BundleOffers.Beginner)),
        new("Season", "season_gift_spring", () => "Spring", () => PlayerInfo.HasCleared(1) && SeasonShelf.Bundles.Count > 0, () => EventStorePopup.Kind.Show(null)),
        new("Weekend", "bundle_weekend", UntilMonday, () => HasBoughtBeginner && BundleOffers.IsWeekend, () => BundlePopup.Kind.Show(BundleOffers.Weekend)),
    ];

    private readonly List<(SideButton Button, Thing Thing, Label Text)> _buttons = [];
    private double _nextLook;

    public SideButtons() : base("SideButtons", Box.Fill()) => Add(
        Column(Left, Box.TopLeft(92, 800, 12, 128)),
        Column(Right, Box.TopRight(92, 800, 12, 128)));

    private static bool HasBoughtBeginner => Tallyman.CountPurchases(BundleOffers.Beginner) > 0;

    protected override void OnEnabled() => Look();

    protected override void OnUpdate()
    {
        if (Clock.Now >= _nextLook) Look();
    }

    private static string UntilMonday() => LocalTimerManager.ToString(TimeHelper.GetNextMonday() - DateTimeWrapper.Now, TimerDisplayFormat.Bundle);

    private Thing Column(IEnumerable<SideButton> buttons, Box place)
    {
        var column = new Thing("Column", place, new Column(gap: 18) { Align = Align.Top });
        foreach (var button in buttons) column.Add(Build(button));
        return column;
    }

    private Thing Build(SideButton button)
    {
        var text = new Label("", 24, GameText.OnBoard);
        var thing = new Thing(button.Name, new Box(92, 118))
        {
            new Thing("Plate", Box.Top(84, 88), new Image("button_side"), new CustomButton(() => button.Open().Forget()))
            {
                new Thing("Picture", new Box(72, 72, 0, 4), new Image(button.Picture) { TakesTouches = false, Shape = ImageShape.Whole }),
                new Badge(button.Badge).Thing,
            },
            new Thing("Label", Box.Bottom(92, 34), new Image("label_dark") { TakesTouches = false }) { new Thing("Text", Box.Fill(0, 2, 0, 0), text) },
        };
        _buttons.Add((button, thing, text));
        return thing;
    }

    private void Look()
    {
        _nextLook = Clock.Now + BetweenLooks;
        foreach (var (button, thing, text) in _buttons)
        {
            thing.Active = button.IsShown();
            if (thing.Active) text.Text = button.Text();
        }
    }
}
