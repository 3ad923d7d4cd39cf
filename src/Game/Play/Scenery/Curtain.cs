namespace Custom;

/// <summary>The land once more, before those parts of a high board that aren't played now: they slide away behind it.</summary>
internal sealed class Curtain : Part
{
    private const float Top = 3.9f; // where the panel ends
    private const float Bottom = -4.3f; // and where the boosters begin
    private const float Far = 50; // wider than any window

    private readonly Landscape _land;

    public Curtain(string land) : base("Curtain", new SortGroup { SortingLayer = "GameEffect", Order = -2 })
    {
        var window = new Mask(World.Current.Pictures.Plain) { Place = new(-Far, Bottom, 2 * Far, Top - Bottom) };
        _land = new(land);
        foreach (var picture in _land.Thing.FindAllBelow<Sprite>()) picture.Cut = new(window, CutSide.Outside);
        Add(new Thing("Window", window), _land.Thing);
        Thing.Active = false;
    }

    /// <param name="land">That behind the board.</param>
    /// <param name="board">Is there.</param>
    public void Show(string land, IPlayGameController board)
    {
        Thing.Active = board.GetGlobalSetting<CameraGlobalSetting>(GlobalSettingIndex.CAMERA)?.Parameter.CameraDetails is [_, _, ..];
        if (Thing.Active) _land.Show(land);
    }
}
