namespace Custom;

/// <summary>A booster on its tray, and how many of it the player has.</summary>
internal sealed class InventoryPopupItem : Part
{
    public InventoryPopupItem(BoosterInfo booster) : base(booster.Name, new Box(116, 141), new Image("drawer")) =>
        Add(
            new Thing("Picture", Box.Top(80, 80, y: 11), new Image(ItemPictures.Of(booster.InventoryItemId))),
            new Thing("Count", Box.Bottom(110, 40, y: 9), new Label($"{booster.Count:N0}", 32, GameText.OnBoard)));
}
