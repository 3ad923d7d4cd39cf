namespace Dovudaz;

/// <summary>A shape of pieces with the same color around the center of a match. The game uses the first shape in its list that fits.</summary>
/// <param name="hasColor">The special piece created by the match gets its color.</param>
public abstract class MatchCondition(bool hasColor)
{
    public bool HasColor { get; } = hasColor;

    public abstract bool CanMatch(MatchInteraction match);

    /// <summary>Adds the matched tiles, without the center of the match.</summary>
    public virtual void AddMatchedTiles(MatchInteraction match, List<Tile> tiles)
    {
        tiles.AddRange(match[Direction.UP]);
        tiles.AddRange(match[Direction.DOWN]);
        tiles.AddRange(match[Direction.LEFT]);
        tiles.AddRange(match[Direction.RIGHT]);
    }

    /// <summary>Creates the special piece for the match; null if there is none.</summary>
    public virtual Entity? MakeEntity(IPlayGameController controller, MatchInteraction match) => null;

    public abstract int GetHintPriority();

    /// <summary>Number of matching pieces directly above and below the center of the match.</summary>
    protected static int Vertical(MatchInteraction match) => match[Direction.UP].Length + match[Direction.DOWN].Length;

    protected static int Horizontal(MatchInteraction match) => match[Direction.LEFT].Length + match[Direction.RIGHT].Length;

    protected static void AddLine(MatchInteraction match, List<Tile> tiles, bool isVertical)
    {
        tiles.AddRange(match[isVertical ? Direction.UP : Direction.LEFT]);
        tiles.AddRange(match[isVertical ? Direction.DOWN : Direction.RIGHT]);
    }

    protected T? Make<T>(IPlayGameController controller, MatchInteraction match, EntityIndex index) where T : Entity
    {
        var entity = controller.CreateEntity<T>(index);
        if (entity is IColor colored) colored.Color = HasColor ? match.SelectedPiece!.GetColor() : ColorIndex.NO_COLOR;
        return entity;
    }
}
