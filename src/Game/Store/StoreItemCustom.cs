namespace Custom;

/// <summary>An article that isn't an item, such as a pass. Its card has a description.</summary>
public sealed class StoreItemCustom : StoreItem
{
    private readonly Thing _picture;

    /// <param name="buy">Called when the player clicks the button.</param>
    public StoreItemCustom(ShopItem item, Action<StoreItem> buy) : base(item, new(686, 226), Box.TopLeft(180, 60, 390, 142), buy)
    {
        _picture = new("Picture", Box.BottomLeft(220, 160, 40, 34), new Image(Info.Picture) { TakesTouches = false, Shape = ImageShape.Fitted });
        Add(
            new Thing("Title", Box.TopLeft(360, 50, 296, 11), new Label(item.Name, 38, Info.Card.OnBand) { Shrinks = true }),
            new Thing("Text", Box.TopLeft(380, 76, 290, 64), new Label(item.Description, 30, GameText.OnCream)),
            _picture,
            BuyButton.Thing);
    }

    public override IReadOnlyList<Thing> Contents => [_picture];
}
