using HeartSystem;
using Utility;
using VovUzorudid.Helios;

namespace Custom;

/// <summary>The buttons at the sides of the map. Whoever makes an offer adds its row here; events have theirs already.</summary>
internal sealed class SideButtons : Part, IEventView
{
    private const float BetweenLooks = 0.5f; // seconds
    private const int MostButtons = 6; // in a column: the page of events and the shop have the others
    private const float Width = 92;
    private const float BesideRoad = 1.45f; // times as large, where a wide window has room

    private static readonly SideButton[] Left =
    [
        .. EventsAt(ButtonSide.Left),
        new("Mail", () => "item_mail", () => "Mail", () => MailBox.SavedHeartCount > 0, () => MailBoxPopup.Kind.Show())
        {
            Badge = () => MailBox.SavedHeartCount, IsOnlyWay = true,
        },
        new("Get", () => "cloud_get", () => "Get my\ngame", () => CloudSave.CanGetGame, () => SaveYourProgressPopup.GetKind.Show()),
        new("Save", () => "cloud_save", () => "Save", () => HeliosHelper.IsReadyToSocialLogin, () => SaveYourProgressPopup.Kind.Show()),
    ];

    private static readonly SideButton[] Right =
    [
        new("Video", () => "item_video", () => "Films", () => !Tallyman.IsRich && RewardVideo.IsLeft && RewardVideoAds.IsAvailableRewardVideoAd,
            () => RewardVideoPopup.Kind.Show()),
        .. EventsAt(ButtonSide.Right),
        new("Beginner", () => "bundle_beginner", () => "Bundle", () => !HasBoughtBeginner, () => BundlePopup.Kind.Show(BundleOffers.Beginner))
        {
            Ribbon = "5X",
        },
        new("Season", () => ItemPictures.Of(Season.Current!.Coin), () => Write(Season.Current!.Plan.To - DateTimeWrapper.Now),
            () => PlayerInfo.HasCleared(1) && Season.Current is not null, OpenSeasonShop) { IsOnlyWay = true },
        Offer("Weekend", "bundle_weekend", BundleOffers.Weekend, () => HasBoughtBeginner && BundleOffers.IsWeekend),
        Offer("LevelClear", "bundle_level_clear", LevelClearBundle.BundleId, () => HasBoughtBeginner && !BundleOffers.IsWeekend && LevelClearBundle.IsActive),
    ];

    private readonly List<SidePlace>[] _columns = [.. new[] { Left, Right }.Select(buttons => buttons.Select(button => new SidePlace(button)).ToList())];
    private double _nextLook;
    private Vector2 _screen; // for which they are arranged

    public SideButtons() : base("SideButtons", Box.Fill()) => Add(
        Column(_columns[0], Box.TopLeft(Width, 800)),
        Column(_columns[1], Box.TopRight(Width, 800)));

    private static bool HasBoughtBeginner => Tallyman.CountPurchases(BundleOffers.Beginner) > 0;

    /// <summary>Where a button stands, in the world. If it has just got a reason to come, it comes now.</summary>
    public Vector2 PlaceOf(string name)
    {
        Look();
        var button = _columns.SelectMany(places => places).FirstOrDefault(place => place.Thing.Name == name)?.Thing;
        button?.Parent!.Find<Column>()!.Settle();
        return (button ?? Thing).WorldPosition;
    }

    /// <summary>What the last levels have brought flies into the buttons of the events.</summary>
    public void Gain()
    {
        Look();
        foreach (var place in _columns.SelectMany(places => places)) place.Gain(fromRight: _columns[0].Contains(place)).Forget();
    }

    void IEventView.Redraw() => Look();

    protected override void OnEnabled()
    {
        foreach (var one in EventController.ManagedEvents) one.AddView(this);
        Arrange();
        Look();
    }

    protected override void OnDisabled()
    {
        foreach (var one in EventController.ManagedEvents) one.RemoveView(this);
    }

    protected override void OnUpdate()
    {
        if (World.Screen != _screen) Arrange();
        if (Clock.Now >= _nextLook) Look();
    }

    // One that ends: below it stands when.
    private static SideButton Offer(string name, string picture, string bundleId, Func<bool> isShown) =>
        new(
            name, () => picture, () => BundleOffers.GetTimerKey(bundleId) is { } key ? Write(LocalTimerManager.GetTimer(key)!.Span) : "",
            isShown, () => BundlePopup.Kind.Show(bundleId));

    // Not every season has a shop of its own: then its bundles come first in the other one.
    private static Task OpenSeasonShop() => SeasonShelf.Bundles.Count > 0 ? EventStorePopup.Kind.Show() : LevelPage.MoveTo(LevelPageMenu.TYPE.STORE);

    private static string Write(TimeSpan left) => TimerHolder.Write(left, TimerDisplayFormat.Bundle);

    private static IEnumerable<SideButton> EventsAt(ButtonSide side) => GameEvents.All.Where(one => one.Side == side).Select(SideButton.Of);

    private static Thing Column(IEnumerable<SidePlace> buttons, Box place)
    {
        place.Pivot = new(0.5f, 1);
        var column = new Thing("Column", place, new Column(gap: 18) { Align = Align.Top });
        foreach (var button in buttons) column.Add(button);
        return column;
    }

    /// <summary>Over the edges of the land in upright windows, else beside it.</summary>
    private void Arrange()
    {
        _screen = World.Screen;
        var room = (_screen.X * Picture.PerWorldUnit - Canvas.Width) / 2;
        var isBeside = room > 2 * Width;
        for (var i = 0; i < _columns.Length; i++)
        {
            var (column, inwards) = (Thing.Children[i], i == 0 ? 1 : -1);
            column.Scale = new(isBeside ? BesideRoad : 1);
            column.Box!.Offset = isBeside ? new(-inwards * Width, -40) : new(inwards * (12 + Width / 2), -128);
        }
    }

    private void Look()
    {
        _nextLook = Clock.Now + BetweenLooks;
        foreach (var places in _columns)
        {
            var room = MostButtons;
            places.Refresh(place => room -= place.ComesFirst ? 1 : 0);
            places.Refresh(place =>
            {
                place.Look(place.ComesFirst || room > 0);
                if (place.Thing.Active && !place.ComesFirst) room--;
            });
        }
    }
}
