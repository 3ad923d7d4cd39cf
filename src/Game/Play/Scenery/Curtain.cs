namespace Custom;

/// <summary>The land once more, before those parts of a high board that aren't played now: they slide away behind it.</summary>
internal sealed class Curtain : Part
{
    private const float Far = 50; // wider than any window

    private readonly Mask _window = new(World.Current.Pictures.Plain);
    private readonly Landscape _land;

    public Curtain(string land) : base("Curtain", new SortGroup { SortingLayer = "GameEffect", Order = -2 })
    {
        _land = new(land);
        foreach (var picture in _land.Thing.FindAllBelow<Sprite>()) picture.Cut = new(_window, CutSide.Outside);
        Add(new Thing("Window", _window), _land.Thing);
        Thing.Active = false;
    }

    /// <param name="land">The land behind the board.</param>
    public void Show(string land, IPlayGameController board)
    {
        Thing.Active = CameraGlobalSetting.SectionsOf(board) is [_, _, ..] or [{ CameraType: CameraType.CHASE_MISSION }];
        if (Thing.Active) _land.Show(land);
    }

    /// <summary>All between these heights can be seen.</summary>
    public void Open((float Top, float Bottom) window) => _window.Place = new(-Far, window.Bottom, 2 * Far, window.Top - window.Bottom);
}
