namespace Custom;

/// <summary>A row with a booster, its description, and the number that the player owns.</summary>
internal sealed class InventoryPopupItem : Part
{
    public const float Height = 100;

    private const float TextWidth = 410;

    public InventoryPopupItem(BoosterInfo booster) : base(booster.Name, new Box(560, Height), new Image("list_row")) =>
        Add(
            new Thing("Picture", Box.Left(66, 66, x: 14, y: 2), new Image(ItemPictures.Of(booster.InventoryItemId)) { Shape = ImageShape.Fitted }),
            new Thing("Text", Box.Left(TextWidth, 88, x: 92, y: 4),
                new Label($"<size=30>{booster.Name}</size>\n{booster.Description.ReplaceLineEndings(" ")}", 25, GameText.OnCream) { Align = Align.Left }),
            new Thing("Count", Box.Right(50, 44, x: 10, y: 2), new Label($"{booster.Count:N0}", 36, GameText.OnCream) { Shrinks = true }));
}
