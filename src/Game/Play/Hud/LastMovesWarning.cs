namespace Custom;

/// <summary>Hangs down over the level's number for a moment when the moves run short: goals and board stay in sight.</summary>
public sealed class LastMovesWarning : Part
{
    private const float Above = 700; // the screen
    private const float Way = 112;
    private const float Seconds = 0.25f;

    private readonly Thing _banner = new("Banner", new Box(400, 74, -6, Above), new Image("label_dark") { TakesTouches = false })
    {
        new Thing("Text", Box.Fill(0, 4, 0, 0), new Label("Only 5 moves left!", 42, GameText.OnBoard)),
    };

    public LastMovesWarning() : base("Warning", new Canvas { SortingLayer = "Canvas", Order = 1 })
    {
        _banner.Active = false;
        Place = new("Place", Box.Fill()) { _banner };
        Add(Place);
    }

    /// <summary>Goes where the panel goes.</summary>
    public Thing Place { get; }

    /// <summary>Tells of the moves that are left, for a moment and only while it is true.</summary>
    public void ShowWarning()
    {
        World.Sounds.Play("last5move");
        World.Motions.Stop(_banner);
        _banner.Box!.Offset = new(-6, Above);
        _banner.Active = true;
        new Sequence()
            .Add(_banner.SlideBy(new(0, -Way), Seconds).With(Ease.OutBack))
            .Pause(1)
            .Add(_banner.SlideBy(new(0, Way), Seconds).With(Ease.InBack))
            .Then(Hide);
    }

    public void Hide() => _banner.Active = false;
}
