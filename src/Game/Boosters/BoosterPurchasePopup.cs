namespace Custom;

/// <param name="Booster">Booster that the player needs, or has just unlocked.</param>
/// <param name="IsFree">The boosters are a gift.</param>
public sealed record BoosterItemInfo(BoosterInfo Booster, bool IsFree = false);

/// <summary>Offers three boosters of a kind, for coins or as a gift. Returns whether the player got them.</summary>
public sealed class BoosterPurchasePopup : BasePopupHandler<BoosterItemInfo>
{
    public static readonly PopupKind<BoosterItemInfo, bool> Kind = new(nameof(BoosterPurchasePopup), () => new BoosterPurchasePopup());

    private BoosterInfo? _gift;

    protected override bool HandleClickOutside => true;

    /// <summary>If the boosters are a gift, closing the popup accepts them.</summary>
    public override void OnEscape()
    {
        if (!CanEscape()) return;
        if (_gift is not null) Claim(_gift);
        else Close();
    }

    protected override void OnOpen(BoosterItemInfo info)
    {
        _gift = info.IsFree ? info.Booster : null;
        if (info.IsFree) World.Sounds.Play("popup_gift");
        else Thing.Add(CoinStatusBarHandler.CreateForPopup());
        Body.Add(new Panel(new(610, 750, 0, -10),
            new Thing("Field", Box.Top(536, 326, y: 112), new Image("panel_inner"))
            {
                new Thing("Shine", new Box(326, 326, 0, 10), new Image("shine_small"), new ShineRotate(15)),
                Picture(info.Booster, 130, -155, -15, 12),
                Picture(info.Booster, 130, 170, -5, -10),
                Picture(info.Booster, 200, 8, 42, 0),
                new Thing("Count", new Box(200, 70, 0, -114), new Label($"×{Sales.BoostersInPack}", 62, GameText.OnBoard)),
            },
            new Thing("Description", new Box(520, 90, 0, -118), new Label(info.Booster.Description, 34, GameText.OnCream)),
            ButtonFor(info).Thing)
        {
            Title = info.Booster.Name,
            CloseAction = OnEscape,
        });
    }

    private static Thing Picture(BoosterInfo booster, float size, float x, float y, float angle) =>
        new("Booster", new Box(size, size, x, y), new Image(ItemPictures.Of(booster.InventoryItemId))) { Angle = angle };

    private TextButton ButtonFor(BoosterItemInfo info)
    {
        var place = new Box(330, 110, 0, -255);
        return info.IsFree
            ? new(ButtonStyle.Green, "Claim", place, () => Claim(info.Booster))
            : new(ButtonStyle.Green, $"<sprite=0> {Sales.Of(info.Booster).Price}", place, () => Buy(info.Booster))
            {
                Pictures = [World.Pictures["coin"]], IsGuarded = true,
            };
    }

    private void Claim(BoosterInfo booster)
    {
        FreeUnlockBoosters.Take(booster);
        Close(true);
    }

    private void Buy(BoosterInfo booster)
    {
        if (CoinCheckout.TryToBuy(Sales.Of(booster))) Close(true);
    }
}
