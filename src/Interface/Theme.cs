namespace Custom;

/// <summary>Pictures and text styles for levels of one difficulty.</summary>
/// <param name="Panel">Picture behind goals and boosters, and of popups.</param>
/// <param name="Title">Picture of the ribbon with the level's number.</param>
/// <param name="Moves">Picture behind the number of moves left.</param>
/// <param name="OnTitle">Text style on the ribbon and for the moves.</param>
/// <param name="FontOutline">Text style of goals and score.</param>
public sealed record Theme(Difficulty Difficulty, string Panel, string Title, string Moves, TextStyle OnTitle, TextStyle FontOutline);

public static class ThemeHelper
{
    public static IReadOnlyDictionary<Difficulty, Theme> Themes { get; } = new Theme[]
    {
        new(Difficulty.NORMAL, "panel", "ribbon_title_normal", "moves", GameText.OnBlue, GameText.OnBoard),
        new(Difficulty.HARD, "panel_hard", "ribbon_title_hard", "moves_hard", GameText.OnPurple, GameText.OnPurple),
        new(Difficulty.VERY_HARD, "panel_very_hard", "ribbon_title_very_hard", "moves_very_hard", GameText.OnRed, GameText.OnRed),
    }.ToDictionary(theme => theme.Difficulty);

    public static Theme GetTheme(int level) => Themes[LevelDifficultyHelper.GetLevelDifficulty(level)];
}
