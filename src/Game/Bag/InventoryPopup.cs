namespace Custom;

/// <summary>Shows the player's progress and boosters.</summary>
public sealed class InventoryPopup : BasePopupHandler
{
    public static readonly PopupKind<object> Kind = new(nameof(InventoryPopup), () => new InventoryPopup());

    private const float RowHeight = 104;
    private const float Middle = -50;

    private InventoryPopup()
    {
        var boosters = BoosterInfo.All.Where(booster => booster.HasLevel || booster.Count > 0).ToList();
        var items = new Thing("Items", Box.Bottom(560, boosters.Count * RowHeight, y: 30), new Column(RowHeight - InventoryPopupItem.Height));
        foreach (var booster in boosters) items.Add(new InventoryPopupItem(booster));
        var height = 250 + boosters.Count * RowHeight;
        Body.Add(new Thing("Bag", new Box(190, 190, 0, Middle + height / 2 + 60), new Image("item_bag")));
        Body.Add(new Panel(new(630, height, 0, Middle),
            new Thing("Progress", Box.Top(560, 128, y: 78), new Image("panel_inner"), new Row(gap: 12))
            {
                Count("btn_stage_orange", "Levels won", PlayerInfo.HighestClearedLevelIndex),
                Count("item_stars", "Stars", StarCount.CalculateTotal()),
                Count("item_gold_ticket", "Golden Tickets", Wallet.GetItemCount(Items.GoldTicket)),
            },
            items)
        {
            Title = "Your bag",
            CloseAction = () => Close(),
        });
    }

    protected override bool HandleClickOutside => true;

    private static Thing Count(string picture, string name, int count) => new("Count", new Box(172, 108))
    {
        new Thing("Picture", Box.TopLeft(70, 70, 24, 0), new Image(picture) { Shape = ImageShape.Fitted }),
        new Thing("Number", Box.TopLeft(74, 70, 98, 0), new Label($"{count:N0}", 38, GameText.OnCream) { Align = Align.Left, Shrinks = true }),
        new Thing("Name", Box.Bottom(172, 32), new Label(name, 25, GameText.OnCream)),
    };
}
