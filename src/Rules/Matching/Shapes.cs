namespace Custom;

/// <summary>What matches, and what it leaves. The first shape that holds wins.</summary>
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
