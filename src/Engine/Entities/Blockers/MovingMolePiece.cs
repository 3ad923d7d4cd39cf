namespace Dovudaz;

/// <summary>A direct hit catches it. From a match beside it, it only hides, to come up elsewhere after the turn.</summary>
public class MovingMolePiece() : Piece<ZeroParameter>(EntityIndex.MOVING_MOLE_PIECE, new(),
    (Nature.Piece & ~Nature.CanMove) | Nature.PreventSwap | Nature.PreventMatch | Nature.PreventShuffle | Nature.PreventGrow, HitTypes.Match)
{
    /// <summary>Only a caught mole counts.</summary>
    public bool IsCaught { get; set; }

    public override bool IsValidMission(Tile? tile, Entity missionEntity) => IsCaught && base.IsValidMission(tile, missionEntity);

    /// <summary>Hidden or not, it can still be caught.</summary>
    public override bool IsAchievableMission(Tile? tile, Entity missionEntity) => base.IsValidMission(tile, missionEntity);

    public override HitResult Hit(IPlayGameController controller, Tile parentTile, HitType hitType, Ability? hitAbility)
    {
        IsCaught |= MatchState == MatchState.READY;
        return this.BreakAtOnce();
    }

    public override HitResult SplashHit(IPlayGameController controller, Tile caller, HitType hitType, Entity? hitEntity,
        Tile parentTile, Ability? hitAbility) => CanSplashHitByHitType(hitType) ? this.BreakAtOnce() : HitResult.NONE;
}
