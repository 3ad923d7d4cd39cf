namespace Custom;

/// <summary>The shop as a popup. It opens when the player has too few coins.</summary>
public sealed class StorePopup : BasePopupHandler
{
    public static readonly PopupKind<object> Kind = new(nameof(StorePopup), () => new StorePopup());

    private const float CounterHeight = 200;

    private StorePopup() : base(slideSeconds: 0.3f)
    {
        var store = new StoreFront(CounterHeight);
        var counter = new Thing("Counter", Box.Bottom(0, CounterHeight), new ScreenFitter(isWide: true, isTall: false), new Image("store_floor_side"))
        {
            new Thing("Middle", new Box(Canvas.Width, CounterHeight), new Image("store_floor"))
            {
                new TextButton(ButtonStyle.Blue, "More offers", Box.Top(284, 80, y: 64), store.ShowMore).Thing,
            },
        };
        store.Thing.Add(counter);
        store.Awning.Add(new Thing("Bars", Box.Top(Canvas.Width, 100))
        {
            new Heart(),
            new CoinStatusBarHandler(),
            new Thing("Close", Box.TopRight(76, 80, x: 6, y: 6), new Image("button_red_round"), new CustomButton(OnEscape)),
        });
        Body.Add(store);
        SlideRoots = (store.Awning, counter);
    }
}
