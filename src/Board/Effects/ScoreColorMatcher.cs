using static Dovudaz.EntityIndex;

namespace Custom;

/// <summary>The colour in which the score of an entity is written over the board.</summary>
public static class ScoreColorMatcher
{
    private static readonly HashSet<EntityIndex> InTheirColor =
        [NORMAL_PIECE, LINE_PIECE, BOMB_PIECE, FLY_AWAY_PIECE, CLIMBER_PIECE, TIME_BOMB_PIECE];

    private static readonly Dictionary<EntityIndex, Color> Kinds = new()
    {
        [BLOCKER_LOCK] = Rgb(210, 253, 255),
        [CAPTURE_PIECE] = Rgb(255, 220, 50),
        [FIXED_CHANGEABLE_LOCK] = Rgb(255, 232, 174),
        [FOLLOWER_BLOCKER_PIECE] = Rgb(255, 190, 59),
        [GROUP_BLOCKER_PIECE] = Rgb(117, 0, 236),
        [GROW_PIECE] = Rgb(221, 255, 255),
        [LINE_RESISTANCE_PIECE] = Rgb(185, 255, 204),
        [MIXED_BLOCKER_PIECE] = Rgb(0, 255, 255),
        [MOVABLE_BLOCKER_PIECE] = Rgb(255, 243, 189),
        [NORMAL_SHADE] = Rgb(255, 243, 189),
        [PUZZLE] = Rgb(0, 255, 255),
        [SPIN_HIT_PIECE] = Rgb(255, 243, 189),
        [SPREAD] = Rgb(237, 187, 255),
        [TREASURE_PIECE] = Rgb(255, 250, 223),
        [TURN_ON_PIECE] = Rgb(255, 250, 223),
    };

    public static Color GetScoreColor(Entity entity) => InTheirColor.Contains(entity.Index)
        ? GetScoreColorByColorIndex(entity.GetColor())
        : Kinds.GetValueOrDefault(entity.Index, Color.White);

    public static Color GetScoreColorByColorIndex(ColorIndex color) => FruitColor.Of(color)?.Score ?? Color.White;

    private static Color Rgb(byte red, byte green, byte blue) => new(red / 255f, green / 255f, blue / 255f);
}
