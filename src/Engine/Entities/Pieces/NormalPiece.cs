namespace Dovudaz;

/// <summary>An ordinary coloured piece.</summary>
public class NormalPiece(ColorIndex color) : Piece<ColorParameter>(EntityIndex.NORMAL_PIECE, new() { Color = color },
    Rules.SpecialPiece | Rules.CanShuffle), IColor
{
    public ColorIndex Color
    {
        get => Parameter.Color;
        set => Parameter.Color = value;
    }

    public override ColorIndex GetColor() => Color;

    public override HitResult Hit(IPlayGameController controller, Tile parentTile, HitType hitType, Ability? hitAbility) =>
        this.BreakAtOnce();

    public override bool IsValidMission(Tile? tile, Entity missionEntity) =>
        missionEntity is NormalPiece mission && this.HasColorOf(mission);

    public override int CompareTo(Entity? other) =>
        other is not NormalPiece piece ? -1
        : base.CompareTo(other) is var order and not 0 ? order
        : Color.Value.CompareTo(piece.Color.Value);

    public override string ToString() => $"(Entity: {Index}, {MatchState}, {Color})";
}
