using VovUzorudid.Social;

namespace Custom;

/// <summary>A title that players earn with stars. Shows the progress until the player has earned it.</summary>
internal sealed class AchievementRow : Part
{
    public AchievementRow(AchievementDescription achievement, int stars, bool isReached)
        : base("Achievement", new Box(620, 112), new Image(isReached ? "list_row_on" : "list_row") { TakesTouches = false })
    {
        Add(
            new Thing("Icon", Box.Left(84, 84, 20, 3), new Image(isReached ? "achievement" : "achievement_locked") { TakesTouches = false }),
            new Thing("Title", Box.Left(420, 44, 122, 24), new Label(achievement.Title, 36, GameText.OnCream) { Align = Align.Left }),
            isReached ? Text($"{achievement.Stars:N0} stars") : Progress(stars, achievement.Stars));
    }

    private static Thing Text(string text) => new("Text", Box.Left(420, 36, 122, -18), new Label(text, 28, GameText.OnCream) { Align = Align.Left });

    private static Thing Progress(int stars, int goal)
    {
        var gauge = new GaugeWithText(Box.Left(430, 38, 122, -20));
        gauge.UpdateGauge(stars, goal, instant: true);
        gauge.Thing.Add(new Thing("Star", Box.Right(56, 56, x: -14, y: 2), new Image("star_full") { TakesTouches = false }));
        return gauge.Thing;
    }
}
