namespace Dovudaz;

/// <summary>A direct hit catches the mole. An adjacent match only makes it hide and come up elsewhere after the turn.</summary>
public class MovingMolePiece() : Piece<ZeroParameter>(EntityIndex.MOVING_MOLE_PIECE, new(),
    (EntityRules.Piece & ~EntityRules.CanMove) | EntityRules.PreventSwap | EntityRules.PreventMatch | EntityRules.PreventShuffle
    | EntityRules.PreventGrow, HitTypes.Match)
{
    /// <summary>Missions count only caught moles.</summary>
    public bool IsCaught { get; set; }

    public override bool IsValidMission(Tile? tile, Entity missionEntity) => IsCaught && base.IsValidMission(tile, missionEntity);

    /// <summary>Moles on the board count when a goal's number is calculated, because they can still be caught.</summary>
    public override bool IsAchievableMission(Tile? tile, Entity missionEntity) => base.IsValidMission(tile, missionEntity);

    public override HitResult Hit(IPlayGameController controller, Tile parentTile, HitType hitType, Ability? hitAbility)
    {
        IsCaught |= MatchState == MatchState.READY;
        return this.DestroyedByOneHit();
    }

    public override HitResult SplashHit(IPlayGameController controller, Tile caller, HitType hitType, Entity? hitEntity,
        Tile parentTile, Ability? hitAbility) => CanSplashHitByHitType(hitType) ? this.DestroyedByOneHit() : HitResult.NONE;
}
