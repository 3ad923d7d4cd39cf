/*
 * Settles a random direction when the piece enters play, after loading or on creation, so that the
 * ability built on destruction gets a definite row or column.
 */
namespace Dovudaz;

/// <summary>A special piece that clears its row or its column.</summary>
public class LinePiece(ColorIndex color, LineDirection lineDirection)
    : ColoredSpecialPiece<ColorAndLineDirectionParameter>(EntityIndex.LINE_PIECE,
        new() { Color = color, LineDirection = lineDirection })
{
    public LineDirection LineDirection
    {
        get => Parameter.LineDirection;
        set => Parameter.LineDirection = value;
    }

    public override void OnCreateAfterLoad(IGameController controller, Tile tile)
    {
        if (controller is IPlayGameController play) CalculateRandomLineDirection(play); // in the editor, the direction stays random
    }

    public override void OnCreateInGame(IPlayGameController controller)
    {
        base.OnCreateInGame(controller);
        CalculateRandomLineDirection(controller);
    }

    public override void OnBeforeDestroy(IPlayGameController controller) =>
        Ability = new RemoveLineAbility(LineDirection, includeCenter: false);

    // Sorts by the base order, then by direction. Pieces that differ only in direction are
    // therefore not equal; any other entity gives -1.
    public override int CompareTo(Entity? other) =>
        other is not LinePiece line ? -1
        : base.CompareTo(other) is var order and not 0 ? order
        : LineDirection - line.LineDirection;

    public override string ToString() => $"(LinePiece: {Index}, C:{Color})";

    // Next(0, 2) yields 0 or 1, so both directions are equally likely. A direction that is already
    // set is kept, so calling this again changes nothing.
    private void CalculateRandomLineDirection(IPlayGameController play)
    {
        if (LineDirection == LineDirection.RANDOM) LineDirection = play.Random.Next(0, 2) == 0 ? LineDirection.HORIZONTAL : LineDirection.VERTICAL;
    }
}
