using Dovudaz.BaseSerializer;

namespace Dovudaz;

/// <summary>
/// Levels as people write them: lines of "word: value", then the board in the letters of <see cref="TextBoard"/>.
/// levels/README.md explains them to level designers.
/// </summary>
public static class LevelText
{
    internal const string Any = "?"; // as a colour: drawn by chance on the board, any one in a goal
    internal const string Auto = "auto";

    internal static readonly (string Word, MissionIndex Kind)[] Goals =
    [
        ("destroy", MissionIndex.DESTROY_ENTITY),
        ("clear", MissionIndex.ELIMINATE_ENTITY),
        ("hit", MissionIndex.HIT_ENTITY),
        ("cover", MissionIndex.FILL_ENTITY),
        ("wear", MissionIndex.ELIMINATE_DURABILITY_ENTITY),
        ("merge", MissionIndex.MERGE_SPECIAL_PIECE),
        ("score", MissionIndex.REACH_TO_SCORE),
    ];

    /// <summary>One sign for each direction: arrows, and the corners of a number pad.</summary>
    internal const string Directions = "v1<7^9>3";

    /// <exception cref="FormatException">The message tells the line and what is wrong with it.</exception>
    public static LevelData Read(string text, IGameInitializer initializer) => new LevelTextReader(initializer).Read(text);

    /// <param name="level">What is on the board.</param>
    /// <param name="initializer">Whose level it is.</param>
    /// <param name="symbols">"SYMBOL = OTHER name=value": used where they fit, before any new ones are made.</param>
    public static string Print(LevelData level, IGameInitializer initializer, params IReadOnlyList<string> symbols) =>
        new LevelTextPrinter(initializer, symbols).Print(level);
}
