using HeartSystem;
using Utility;
using VovUzorudid.Helios;

namespace Custom;

/// <summary>The buttons at the sides of the map. New offers get a row here; events define their button in <see cref="GameEvents"/>.</summary>
internal sealed class SideButtons : Part, IEventView
{
    private const float RefreshSeconds = 0.5f;
    private const int MaxButtons = 6; // buttons per column; offers that have no room here are still on the event page or in the shop
    private const float Width = 92;
    private const float WideScale = 1.45f; // scale in wide windows, where the buttons have room beside the road

    private static readonly SideButton[] Left =
    [
        .. EventsAt(ButtonSide.Left),
        new("Mail", () => "item_mail", () => "Mail", () => MailBox.SavedHeartCount > 0, () => MailBoxPopup.Kind.Show())
        {
            Badge = () => MailBox.SavedHeartCount, IsOnlyWay = true,
        },
        new("Get", () => "cloud_get", () => "Get my\ngame", () => CloudSave.CanRestoreGame, () => SaveYourProgressPopup.RestoreKind.Show()),
        new("Save", () => "cloud_save", () => "Save", () => HeliosHelper.IsReadyToSocialLogin, () => SaveYourProgressPopup.Kind.Show()),
    ];

    private static readonly SideButton[] Right =
    [
        new("Video", () => "item_video", () => "Films", () => !Tallyman.IsRich && RewardVideo.IsAvailable && RewardVideoAds.IsAvailableRewardVideoAd,
            () => RewardVideoPopup.Kind.Show()),
        .. EventsAt(ButtonSide.Right),
        new("Beginner", () => "bundle_beginner", () => "Bundle", () => !HasBoughtBeginner, () => BundlePopup.Kind.Show(BundleOffers.Beginner))
        {
            Ribbon = "5X",
        },
        // At midnight, the season can end between two of these calls.
        new("Season", () => ItemPictures.Of(Season.Current?.Coin ?? Items.Coin),
            () => Season.Current is { } season ? Write(TimeHelper.GetSpanUntil(season.Plan.To)) : "",
            () => PlayerInfo.HasCleared(1) && Season.Current is not null, OpenSeasonShop) { IsOnlyWay = true },
        Offer("Weekend", "bundle_weekend", BundleOffers.Weekend, () => HasBoughtBeginner && BundleOffers.IsWeekend),
        Offer("LevelClear", "bundle_level_clear", LevelClearBundle.BundleId, () => HasBoughtBeginner && !BundleOffers.IsWeekend && LevelClearBundle.IsActive),
    ];

    private readonly List<SideButtonView>[] _columns =
        [.. new[] { Left, Right }.Select(buttons => buttons.Select(button => new SideButtonView(button)).ToList())];

    private double _nextRefresh;
    private Vector2 _screen; // screen size for which the columns are arranged

    public SideButtons() : base("SideButtons", Box.Fill()) => Add(
        Column(_columns[0], Box.TopLeft(Width, 800)),
        Column(_columns[1], Box.TopRight(Width, 800)));

    private static bool HasBoughtBeginner => Tallyman.CountPurchases(BundleOffers.Beginner) > 0;

    /// <summary>World position of a button. Refreshes the buttons first, so that a new one is included.</summary>
    public Vector2 PlaceOf(string name)
    {
        RefreshButtons();
        var button = _columns.SelectMany(column => column).FirstOrDefault(view => view.Thing.Name == name)?.Thing;
        button?.Parent!.Find<Column>()!.UpdateLayout();
        return (button ?? Thing).WorldPosition;
    }

    /// <summary>Makes the items collected in the last levels fly into the buttons of the events.</summary>
    public void Gain()
    {
        RefreshButtons();
        foreach (var button in _columns.SelectMany(column => column)) button.Gain(fromRight: _columns[0].Contains(button)).Forget();
    }

    void IEventView.Redraw() => RefreshButtons();

    protected override void OnEnabled()
    {
        foreach (var controller in EventController.ManagedEvents) controller.AddView(this);
        Arrange();
        RefreshButtons();
    }

    protected override void OnDisabled()
    {
        foreach (var controller in EventController.ManagedEvents) controller.RemoveView(this);
    }

    protected override void OnUpdate()
    {
        if (World.Screen != _screen) Arrange();
        if (Clock.Now >= _nextRefresh) RefreshButtons();
    }

    // Creates the button of an offer. If the offer is limited, the button shows the time left.
    private static SideButton Offer(string name, string picture, string bundleId, Func<bool> isShown) =>
        new(
            name, () => picture, () => BundleOffers.GetTimerKey(bundleId) is { } key ? Write(LocalTimerManager.GetTimer(key)!.Span) : "",
            isShown, () => BundlePopup.Kind.Show(bundleId));

    // Opens the season's shop. Without one, the season's bundles are at the top of the normal shop.
    private static Task OpenSeasonShop() => SeasonShelf.Bundles.Count > 0 ? EventStorePopup.Kind.Show() : LevelPage.MoveTo(LevelPageMenu.TYPE.STORE);

    private static string Write(TimeSpan left) => TimerHolder.Write(left, TimerDisplayFormat.Bundle);

    private static IEnumerable<SideButton> EventsAt(ButtonSide side) => GameEvents.All.Where(item => item.Side == side).Select(SideButton.Of);

    private static Thing Column(IEnumerable<SideButtonView> buttons, Box place)
    {
        place.Pivot = new(0.5f, 1);
        var column = new Thing("Column", place, new Column(gap: 18) { Align = Align.Top });
        foreach (var button in buttons) column.Add(button);
        return column;
    }

    /// <summary>Puts the columns over the edges of the land, or beside the land if the window is wide enough.</summary>
    private void Arrange()
    {
        _screen = World.Screen;
        var room = (_screen.X * Picture.PerWorldUnit - Canvas.Width) / 2;
        var isBeside = room > 2 * Width;
        for (var i = 0; i < _columns.Length; i++)
        {
            var (column, inwards) = (Thing.Children[i], i == 0 ? 1 : -1);
            column.Scale = new(isBeside ? WideScale : 1);
            column.Box!.Offset = isBeside ? new(-inwards * Width, -40) : new(inwards * (12 + Width / 2), -128);
        }
    }

    private void RefreshButtons()
    {
        _nextRefresh = Clock.Now + RefreshSeconds;
        foreach (var column in _columns)
        {
            var room = MaxButtons;
            column.Refresh(button => room -= button.ComesFirst ? 1 : 0);
            column.Refresh(button =>
            {
                button.Refresh(button.ComesFirst || room > 0);
                if (button.Thing.Active && !button.ComesFirst) room--;
            });
        }
    }
}
