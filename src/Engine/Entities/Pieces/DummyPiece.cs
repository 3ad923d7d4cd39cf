namespace Dovudaz;

/// <summary>
/// Stands for a new piece whose colour nobody can know yet: it fills its tile, matches nothing and counts for nothing.
/// </summary>
public sealed class DummyPiece() : Piece<ZeroParameter>(EntityIndex.DUMMY, new(), (Nature.Piece & ~Nature.CanMatch) | Nature.PreventSpread)
{
    public override bool IsValidMission(Tile? tile, Entity missionEntity) => false;

    public override HitResult Hit(IPlayGameController controller, Tile parentTile, HitType hitType, Ability? hitAbility) =>
        this.BreakAtOnce();
}
