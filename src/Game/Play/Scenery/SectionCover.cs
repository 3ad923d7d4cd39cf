namespace Custom;

/// <summary>A copy of the landscape that hides the sections of a tall board that aren't played now.</summary>
internal sealed class SectionCover : Part
{
    private const float HalfWidth = 50;

    private readonly Mask _window = new(World.Current.Pictures.Plain);
    private readonly Landscape _land;

    public SectionCover(string land) : base("SectionCover", new SortGroup { SortingLayer = "GameEffect", Order = -2 })
    {
        _land = new(land);
        foreach (var picture in _land.Thing.FindAllBelow<Sprite>()) picture.Clipping = new(_window, ClippingSide.Outside);
        Add(new Thing("Window", _window), _land.Thing);
        Thing.Active = false;
    }

    public void Show(string land, IPlayGameController board)
    {
        Thing.Active = CameraGlobalSetting.SectionsOf(board) is [_, _, ..] or [{ CameraType: CameraType.CHASE_MISSION }];
        if (Thing.Active) _land.Show(land);
    }

    /// <summary>Uncovers the board between two heights, in world coordinates.</summary>
    public void Open((float Top, float Bottom) window) => _window.Place = new(-HalfWidth, window.Bottom, 2 * HalfWidth, window.Top - window.Bottom);
}
