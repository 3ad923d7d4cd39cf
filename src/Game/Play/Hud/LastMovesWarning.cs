namespace Custom;

/// <summary>A banner that briefly warns that few moves are left. It covers only the number of the level, not the goals or the board.</summary>
public sealed class LastMovesWarning : Part
{
    private const float HiddenY = 700; // height of the banner while it is outside the screen
    private const float DropDistance = 112;
    private const float Seconds = 0.25f;

    private readonly Thing _banner = new("Banner", new Box(400, 94, -6, HiddenY), new Image("label_dark") { TakesTouches = false })
    {
        new Thing("Text", Box.Fill(0, 4, 0, 0), new Label("Only 5 moves left!", 42, GameText.OnBoard)),
    };

    public LastMovesWarning() : base("Warning", new Canvas { SortingLayer = "Canvas", Order = 1 })
    {
        _banner.Active = false;
        Place = new("Place", Box.Fill()) { _banner };
        Add(Place);
    }

    /// <summary>Parent of the banner. Moves together with the goal panel.</summary>
    public Thing Place { get; }

    public void ShowWarning()
    {
        World.Sounds.Play("last5move");
        World.Motions.Stop(_banner);
        _banner.Box!.Offset = new(-6, HiddenY);
        _banner.Active = true;
        new Sequence()
            .Add(_banner.SlideBy(new(0, -DropDistance), Seconds).With(Ease.OutBack))
            .Pause(1)
            .Add(_banner.SlideBy(new(0, DropDistance), Seconds).With(Ease.InBack))
            .Then(Hide);
    }

    public void Hide() => _banner.Active = false;
}
