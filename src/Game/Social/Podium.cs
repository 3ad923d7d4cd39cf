using VovUzorudid.Social;

namespace Custom;

/// <summary>The first three of a ranking.</summary>
internal sealed class Podium : Part
{
    /// <param name="place">Its lower end may lie behind something.</param>
    /// <param name="first">Three, the best in front.</param>
    /// <param name="sign">The picture of what is counted.</param>
    public Podium(Box place, IReadOnlyList<Rank> first, string sign) : base("Podium", place)
    {
        var winner = Step(first[0], sign, "tab_on", "medal_gold", Box.Bottom(230, 200), 160);
        winner.Add(new Thing("Crown", Box.Top(84, 72, y: -212), new Image("crown") { TakesTouches = false, Shape = ImageShape.Whole }));
        Add(
            new("Rays", new Box(900, 900, 0, 40), new Image("rays") { TakesTouches = false }, new ShineRotate(10)),
            Step(first[1], sign, "panel", "medal_silver", Box.Bottom(230, 170, -218), 128),
            Step(first[2], sign, "panel", "medal_bronze", Box.Bottom(230, 152, 218), 128),
            winner);
    }

    private static Thing Step(Rank rank, string sign, string plate, string medal, Box place, float face) => new("Step", place, new Image(plate) { TakesTouches = false })
    {
        new Thing("Name", Box.Top(210, 40, y: 50), new Label(rank.Name, 34, GameText.OnCream)),
        new Thing("Score", Box.Top(210, 40, y: 88), new Label($"<sprite=0> {rank.Score:N0}", 34, GameText.OnCream) { Pictures = [World.Current.Pictures[sign]] }),
        new Portrait(rank.Portrait, Box.Top(face, face, y: 10 - face), rank.IsMe).Thing,
        new Thing("Medal", Box.Top(64, 68, y: -24), new Image(medal) { TakesTouches = false }),
    };
}
