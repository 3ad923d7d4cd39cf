namespace Custom;

/// <summary>How far the player has come, and what is in his bag.</summary>
public sealed class InventoryPopup : BasePopupHandler
{
    public static readonly PopupKind<object> Kind = new(nameof(InventoryPopup), () => new InventoryPopup());

    private InventoryPopup()
    {
        var items = new Thing("Items", new Box(540, 300, 0, -110), new Grid(columns: 4, gap: 16));
        foreach (var booster in BoosterInfo.All)
            if (booster.Type != BoosterType.RAINBOW_PLAY || booster.Count > 0) items.Add(new InventoryPopupItem(booster)); // no level brings it
        Body.Add(new Thing("Bag", new Box(190, 190, 0, 380), new Image("item_bag")));
        Body.Add(new Panel(new(630, 640),
            new Thing("Progress", Box.Top(550, 130, y: 88), new Image("panel_inner"), new Row(gap: 12))
            {
                Count("btn_stage_orange", PlayerInfo.HighestClearedLevelIndex),
                Count("item_stars", StarCount.CalculateTotal()),
                Count("item_gold_ticket", Wallet.GetItemCount(Items.GoldTicket)),
            },
            items)
        {
            Title = "Your bag",
            Closes = () => Close(),
        });
    }

    protected override bool HandleClickOutside => true;

    private static Thing Count(string picture, int count) => new("Count", new Box(168, 84))
    {
        new Thing("Picture", Box.Left(76, 76), new Image(picture) { Shape = ImageShape.Whole }),
        new Thing("Number", Box.Fill(80, 0, 0, 0), new Label($"{count:N0}", 40, GameText.OnCream) { Align = Align.Left }),
    };
}
