namespace Dovudaz;

/// <summary>Three in a row. Creates no special piece.</summary>
public class ThreeStraightMatchCondition(bool hasColor) : MatchCondition(hasColor)
{
    public override bool CanMatch(MatchInteraction match) => Vertical(match) >= 2 || Horizontal(match) >= 2;

    public override void AddMatchedTiles(MatchInteraction match, List<Tile> tiles) => AddLine(match, tiles, Vertical(match) >= 2);

    public override int GetHintPriority() => 0;
}

/// <summary>Four in a row. Creates a line piece that hits at a right angle to the match.</summary>
public class FourStraightMatchCondition(bool hasColor) : MatchCondition(hasColor)
{
    public override bool CanMatch(MatchInteraction match) => Vertical(match) >= 3 || Horizontal(match) >= 3;

    public override void AddMatchedTiles(MatchInteraction match, List<Tile> tiles) => AddLine(match, tiles, Vertical(match) >= 3);

    public override Entity? MakeEntity(IPlayGameController controller, MatchInteraction match)
    {
        var line = Make<LinePiece>(controller, match, EntityIndex.LINE_PIECE);
        if (line is not null) line.LineDirection = Vertical(match) >= 3 ? LineDirection.HORIZONTAL : LineDirection.VERTICAL;
        return line;
    }

    public override int GetHintPriority() => 30;
}

/// <summary>Five in a row. Creates a rainbow piece.</summary>
public class FiveStraightMatchCondition(bool hasColor) : MatchCondition(hasColor)
{
    public override bool CanMatch(MatchInteraction match) => Vertical(match) >= 4 || Horizontal(match) >= 4;

    public override Entity? MakeEntity(IPlayGameController controller, MatchInteraction match) =>
        controller.CreateEntity(EntityIndex.RAINBOW_PIECE);

    public override int GetHintPriority() => 50;
}
