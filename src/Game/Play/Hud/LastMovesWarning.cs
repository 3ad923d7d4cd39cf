namespace Custom;

/// <summary>Comes out from under the panel for a moment when the moves run short.</summary>
public sealed class LastMovesWarning : Part
{
    private const float Way = 100;
    private const float Seconds = 0.25f;

    private readonly Thing _banner = new("Banner", new Box(420, 74, 0, 420), new Image("label_dark") { TakesTouches = false })
    {
        new Thing("Text", Box.Fill(0, 4, 0, 0), new Label("Only 5 moves left!", 42, GameText.OnBoard)),
    };

    /// <summary>It lies over the board and under the panel.</summary>
    public LastMovesWarning() : base("Warning", new Canvas { SortingLayer = "Default" })
    {
        _banner.Active = false;
        Add(_banner);
    }

    /// <summary>Tells of the moves that are left, for a moment and only while it is true.</summary>
    public void ShowWarning()
    {
        World.Sounds.Play("last5move");
        World.Motions.Stop(_banner);
        _banner.Box!.Offset = new(0, 420);
        _banner.Active = true;
        new Sequence()
            .Add(_banner.SlideBy(new(0, -Way), Seconds).With(Ease.OutBack))
            .Pause(0.6f)
            .Add(_banner.SlideBy(new(0, Way), Seconds).With(Ease.InBack))
            .Then(Hide);
    }

    public void Hide() => _banner.Active = false;
}
