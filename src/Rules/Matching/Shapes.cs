namespace Custom;

/// <summary>Shapes that count as a match. The first fitting shape decides which special piece the match creates.</summary>
internal static class Shapes
{
    public static MatchCondition[] All =>
    [
        new FiveStraightMatchCondition(hasColor: false),
        new ThreeDoubleMatchCondition(hasColor: true),
        new FourStraightMatchCondition(hasColor: true),
        new SquareMatchCondition(hasColor: true),
        new ThreeStraightMatchCondition(hasColor: true),
        new NoColorMatchCondition(hintPriority: 10),
    ];
}
