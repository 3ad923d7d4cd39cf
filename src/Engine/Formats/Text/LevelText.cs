using Dovudaz.BaseSerializer;

namespace Dovudaz;

/// <summary>
/// Reads and writes levels as text: lines of "word: value", followed by the board in the format of <see cref="TextBoard"/>. For level
/// designers, levels/README.md describes the format.
/// </summary>
public static class LevelText
{
    internal const string Any = "?"; // stands for a random color on the board, and for any color in a goal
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

    /// <summary>One character per direction: arrows, and the corners of a number pad.</summary>
    internal const string Directions = "v1<7^9>3";

    /// <exception cref="FormatException">The message contains the reason and, if it is known, the line or the tile.</exception>
    public static LevelData Read(string text, IGameInitializer initializer) => new LevelTextReader(initializer).Read(text);

    /// <param name="symbols">Definitions like "SYMBOL = OTHER name=value", which are used before new ones are created.</param>
    public static string Print(LevelData level, IGameInitializer initializer, params IReadOnlyList<string> symbols) =>
        new LevelTextPrinter(initializer, symbols).Print(level);
}
