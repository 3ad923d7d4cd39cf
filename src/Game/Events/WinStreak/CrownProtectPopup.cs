namespace Custom;

/// <summary>Offers to restore a winning streak that has just been lost. Counts refusals, which limit the number of offers per day.</summary>
public sealed class CrownProtectPopup : BasePopupHandler
{
    public static readonly PopupKind<object> Kind = new(nameof(CrownProtectPopup), () => new CrownProtectPopup());

    private readonly DateTime _end = WinStreakManager.GetEventEndDate();

    private CrownProtectPopup()
    {
        var item = TallymanConfig.GetShopItemByID(CrownProtection.ShopItemId)!;
        var crown = WinStreakManager.GetCrownSpriteName(Math.Max(1, CrownProtection.LostWinStreak));
        var buy = new TextButton(ButtonStyle.Green, item.GetPriceString(), Box.Bottom(360, 116, y: 40), () => Buy(item).Forget()) { IsGuarded = true };
        Body.Add(new Thing("Mascot", new Box(330, 363, 0, 380), new Image("mascot_worried")));
        Body.Add(new Panel(new(630, 640, 0, -70),
            new Thing("Field", Box.Top(552, 240, y: 72), new Image("event_field_purple"))
            {
                new Thing("Crown", new Box(190, 190), new Image(crown) { Shape = ImageShape.Fitted }),
            },
            new Thing("Text", new Box(550, 100, 0, -72), new Label("Your winning streak has ended.\nYou can get it back here.", 36, GameText.OnCream)),
            buy.Thing)
        {
            Title = "Your crown",
            CloseAction = OnEscape,
        });
        Focus.FirstButton = buy.Button;
    }

    public override void OnEscape()
    {
        if (!CanEscape()) return;
        CrownProtection.AddTodayCloseCount();
        Close();
    }

    // Closes the popup when the weekend ends, because the streak can't be restored afterwards.
    protected override void OnUpdate()
    {
        if (DateTimeWrapper.Now >= _end && CanEscape()) Close();
    }

    private async Task Buy(ShopItem item)
    {
        if (await Checkout.Pay(item)) Close();
    }
}
