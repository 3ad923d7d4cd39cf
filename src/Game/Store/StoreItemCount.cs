namespace Custom;

/// <summary>A booster of a bundle. Shows its count only if the boosters have different counts.</summary>
internal sealed class StoreItemCount : Part
{
    public StoreItemCount(RewardInfo reward, float width, bool hasCount) : base("Booster", new Box(width, 70))
    {
        Add(new Thing("Picture", hasCount ? Box.Top(44, 44, y: 1) : new(46, 46), new Image(ItemPictures.Of(reward)) { TakesTouches = false }));
        if (hasCount) Add(new Thing("Count", Box.Bottom(width, 28, y: 1), new Label($"{reward.Count}", 26, GameText.OnBoard)));
    }
}
