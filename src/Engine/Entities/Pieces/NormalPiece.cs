/*
 * Counts for a mission only if that asks for a normal piece of this color or of all colors.
 */
namespace Dovudaz;

public class NormalPiece(ColorIndex color) : ColoredPiece<ColorParameter>(EntityIndex.NORMAL_PIECE, new() { Color = color },
    EntityRules.SpecialPiece | EntityRules.CanShuffle)
{
    public override bool IsValidMission(Tile? tile, Entity missionEntity) =>
        missionEntity is NormalPiece mission && this.HasColorOf(mission);

    // The color decides only when the base order is equal; other kinds of entity give -1.
    public override int CompareTo(Entity? other) =>
        other is not NormalPiece piece ? -1
        : base.CompareTo(other) is var order and not 0 ? order
        : Color.Value.CompareTo(piece.Color.Value);

    public override string ToString() => $"(Entity: {Index}, {MatchState}, {Color})";
}
