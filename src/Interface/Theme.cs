namespace Custom;

/// <summary>How a level of some difficulty is dressed.</summary>
/// <param name="Difficulty">What it is for.</param>
/// <param name="Panel">The picture behind goals, boosters and in popups.</param>
/// <param name="Title">The ribbon with the level's number.</param>
/// <param name="Moves">The badge behind the moves that are left.</param>
/// <param name="OnTitle">Letters on the ribbon and the badge.</param>
/// <param name="FontOutline">Letters of goals and score.</param>
public sealed record Theme(Difficulty Difficulty, string Panel, string Title, string Moves, TextStyle OnTitle, TextStyle FontOutline);

public static class ThemeHelper
{
    public static IReadOnlyDictionary<Difficulty, Theme> Themes { get; } = new Theme[]
    {
        new(Difficulty.NORMAL, "panel", "ribbon_title_normal", "moves", GameText.OnBlue, GameText.OnBoard),
        new(Difficulty.HARD, "panel_hard", "ribbon_title_hard", "moves_hard", GameText.OnPurple, GameText.OnPurple),
        new(Difficulty.VERY_HARD, "panel_very_hard", "ribbon_title_very_hard", "moves_very_hard", GameText.OnRed, GameText.OnRed),
    }.ToDictionary(theme => theme.Difficulty);

    /// <param name="level">Its number.</param>
    public static Theme GetTheme(int level) => Themes[LevelDifficultyHelper.GetLevelDifficulty(level)];
}
