namespace Custom;

/// <summary>The chest above the holiday bundles. The player gets it together with the last bundle; a click shows what is in it.</summary>
public sealed class ChristmasBundleHolder : Part
{
    public ChristmasBundleHolder(Box place) : base("Chest", place) =>
        Add(new Image("reward_chest_closed_holiday") { Shape = ImageShape.Fitted }, new CustomButton(OnClickChest));

    private void OnClickChest()
    {
        if (SeasonShelf.Bonus is { } bonus) RewardBubble.Show(bonus, new(0, Thing.Box!.Size.Y / 2), Thing);
    }
}
