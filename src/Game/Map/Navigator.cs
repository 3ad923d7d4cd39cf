namespace Custom;

/// <summary>A button that scrolls back to the next level and points to it. Visible only while that level is out of view.</summary>
public sealed class Navigator : Part
{
    private const float Seconds = 0.2f;

    private readonly Image _arrow = new(SeasonalPictures.Of("arrow_to_level"));
    private int _direction;

    public Navigator(Box place, Action clicked) : base("Navigator", place)
    {
        Add(_arrow, new CustomButton(clicked));
        Add(new StreakCrown(Box.TopRight(48, 48, -14, -16)).Thing);
        Thing.Active = false;
        Thing.Scale = default;
    }

    /// <param name="direction">1 if the player's next level is above the visible area of the map, -1 if below. 0 hides the arrow.</param>
    public void Point(int direction)
    {
        if (direction == _direction) return;
        _direction = direction;
        World.Current.Motions.Stop(Thing);
        if (direction == 0)
        {
            Thing.CustomShrink(Seconds).Then(() => Thing.Active = false);
            return;
        }
        _arrow.Picture = SeasonalPictures.Of(direction > 0 ? "arrow_to_level" : "arrow_to_level_below");
        Thing.Active = true;
        Thing.ScaleTo(1, Seconds).With(Ease.OutBack);
    }
}
