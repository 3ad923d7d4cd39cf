namespace Custom;

/// <summary>The shop over whatever the player is doing: it comes where he is short of coins.</summary>
public sealed class StorePopup : BasePopupHandler
{
    public static readonly PopupKind<object> Kind = new(nameof(StorePopup), () => new StorePopup());

    private const float CounterHeight = 200;

    private StorePopup() : base(slideSeconds: 0.3f)
    {
        var store = new StoreFront(CounterHeight);
        store.Thing.Add(
            new Thing("Counter", new Box(0, 0), new ScreenSize(isWide: true))
            {
                new Thing("Wood", new Box(0, CounterHeight, 0, CounterHeight / 2) { AnchorMin = Vector2.Zero, AnchorMax = Vector2.UnitX }, new Image("store_floor_side")),
                new Thing("Middle", Box.Bottom(Canvas.Width, CounterHeight), new Image("store_floor"))
                {
                    new TextButton(ButtonStyle.Blue, "More offers", Box.Top(284, 80, y: 64), store.ShowMore).Thing,
                },
            });
        store.Thing.Add(new Heart());
        store.Thing.Add(new CoinStatusBarHandler());
        store.Thing.Add(new Thing("Close", Box.TopRight(76, 80, x: 6, y: 6), new Image("button_red_round"), new CustomButton(OnEscape)));
        Body.Add(store);
    }
}
