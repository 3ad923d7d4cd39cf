/*
 * Converts directions to tile steps and rotates them by arithmetic on the enum's numbers, where
 * one unit is 45 degrees clockwise. Rotation rejects NONE and LENGTH with an exception, while
 * Offset and IsStraight accept them.
 */
namespace Dovudaz;

public static class DirectionExtension
{
    /// <summary>
    /// Indexed by the enum's number, so the order must match it: entry 2 is LEFT.
    /// </summary>
    private static readonly (int X, int Y)[] Offsets =
        [(0, -1), (-1, -1), (-1, 0), (-1, 1), (0, 1), (1, 1), (1, 0), (1, -1)];

    /// <summary>Distance in tiles of one step in this direction; (0, 0) for NONE and LENGTH.</summary>
    public static (int X, int Y) Offset(this Direction direction) =>
        direction is >= Direction.DOWN and < Direction.LENGTH ? Offsets[(int)direction] : (0, 0);

    public static bool IsStraight(this Direction direction) =>
        direction is Direction.DOWN or Direction.LEFT or Direction.UP or Direction.RIGHT;

    public static Direction Opposite(this Direction direction) => direction.Turned(4);

    /// <summary>Turns a straight direction by 90 degrees.</summary>
    public static Direction NextClockwise(this Direction direction) => direction.TurnedIfStraight(2);

    /// <inheritdoc cref="NextClockwise"/>
    public static Direction NextCounterclockwise(this Direction direction) => direction.TurnedIfStraight(6);

    /// <summary>
    /// Counterclockwise passes 6 instead of -2, as % keeps a minus sign: DOWN gives (0 + 6) % 8 =
    /// 6, RIGHT.
    /// </summary>
    private static Direction TurnedIfStraight(this Direction direction, int eighths) =>
        direction.IsStraight() ? direction.Turned(eighths) : throw new NotSupportedException(direction.ToString());

    private static Direction Turned(this Direction direction, int eighths) =>
        direction is >= Direction.DOWN and < Direction.LENGTH
            ? (Direction)(((int)direction + eighths) % 8)
            : throw new NotSupportedException(direction.ToString());
}
