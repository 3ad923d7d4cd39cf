namespace Dovudaz;

/// <summary>Placeholder for a new piece whose color can't be known yet. It fills its tile, but matches nothing and doesn't count for missions.</summary>
public sealed class DummyPiece() : Piece<ZeroParameter>(EntityIndex.DUMMY, new(), (EntityRules.Piece & ~EntityRules.CanMatch) | EntityRules.PreventSpread)
{
    public override bool IsValidMission(Tile? tile, Entity missionEntity) => false;

    public override HitResult Hit(IPlayGameController controller, Tile parentTile, HitType hitType, Ability? hitAbility) =>
        this.DestroyedByOneHit();
}
