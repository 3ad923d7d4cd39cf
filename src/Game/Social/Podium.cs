using VovUzorudid.Social;

namespace Custom;

/// <summary>The first three players of a ranking.</summary>
internal sealed class Podium : Part
{
    private static readonly (string Plate, string Medal, float X, float Height, float PortraitSize)[] Steps =
    [
        ("tab_on", "medal_gold", 0, 200, 160),
        ("panel", "medal_silver", -218, 170, 128),
        ("panel", "medal_bronze", 218, 152, 128),
    ];

    /// <param name="place">The lower end may be covered by other parts.</param>
    /// <param name="first">The first three players, ordered by rank.</param>
    /// <param name="icon">Name of the picture for a point, such as a star.</param>
    public Podium(Box place, IEnumerable<Rank> first, string icon) : base("Podium", place)
    {
        Add(new Thing("Rays", new Box(900, 900, 0, 40), new Image("rays") { TakesTouches = false }, new ShineRotate(10)));
        foreach (var (rank, (plate, medal, x, height, portraitSize)) in first.Zip(Steps).Reverse())
            Add(new Thing("Step", Box.Bottom(230, height, x), new Image(plate) { TakesTouches = false })
            {
                new Thing("Name", Box.Top(210, 40, y: 50), new Label(rank.Name, 34, GameText.OnCream) { Shrinks = true }),
                new Thing("Score", Box.Top(210, 40, y: 88),
                    new Label($"<sprite=0> {rank.Score:N0}", 34, GameText.OnCream) { Pictures = [World.Current.Pictures[icon]] }),
                new Portrait(rank.Portrait, Box.Top(portraitSize, portraitSize, y: 10 - portraitSize), rank.IsMe).Thing,
                new Thing("Medal", Box.Top(64, 68, y: -24), new Image(medal) { TakesTouches = false }),
            });
        if (Thing.Children is [_, .., var winner])
            winner.Add(new Thing("Crown", Box.Top(84, 72, y: -212), new Image("crown") { TakesTouches = false, Shape = ImageShape.Fitted }));
    }
}
