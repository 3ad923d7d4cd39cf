namespace Custom;

/// <summary>A cloud that carries the rewards between its back and its front. Longer streaks get a larger cloud.</summary>
internal sealed class WinStreakEffect
{
    private static readonly (string Back, string Front)[] Clouds =
        [("img_cloud_1", "img_cloud_1_2"), ("img_cloud_2", "img_cloud_2_2"), ("img_cloud_3", "img_cloud_3_2")];

    private readonly Opacity _opacity = new();

    /// <param name="streakCount">From 1 to 3.</param>
    public WinStreakEffect(Pictures pictures, int streakCount)
    {
        var (back, front) = Clouds[streakCount - 1];
        Thing = new("WinStreakEffect", new SortGroup { SortingLayer = "MissionEffect" }, _opacity)
        {
            Layer(pictures[back], "Background"),
            BoosterParent,
            Layer(pictures[front], "Front"),
        };
    }

    public Thing Thing { get; }

    /// <summary>Parent of the rewards.</summary>
    public Thing BoosterParent { get; } = new("Boosters");

    public void AnimateAppear() => Thing.ScaleTo(1, 0.3f).From(new(0.1f)).With(Ease.OutBack);

    public void AnimateDisappear()
    {
        Thing.ScaleTo(1.1f, 0.2f);
        _opacity.FadeTo(0, 0.2f);
    }

    private static Thing Layer(Picture picture, string sortingLayer) =>
        new(picture.Name, new Sprite(picture) { SortingLayer = sortingLayer }) { Scale = new(Picture.PerWorldUnit) };
}
