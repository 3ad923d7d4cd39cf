namespace Dovudaz;

/// <summary>A blocker that takes hits without damage. All of these blockers are destroyed together when the mission that counts the hits is complete.</summary>
public class HitMissionBlockerPiece() : Piece<ZeroParameter>(EntityIndex.HIT_MISSION_BLOCKER_PIECE, new(),
    EntityRules.FixedBlocker | EntityRules.PreventSwap, HitTypes.MatchOrRainbow)
{
    public override HitResult Hit(IPlayGameController controller, Tile parentTile, HitType hitType, Ability? hitAbility)
    {
        if (MatchState != MatchState.READY) return HitResult.PREVENT;

        // The mission counts this hit only later, so 1 remaining hit means that this is the last one.
        var remaining = controller.Missions.Find(mission => mission?.MissionEntity is HitMissionBlockerPiece)?.GetRemainCount(controller) ?? 0;
        if (remaining < 1) return HitResult.NONE;
        if (remaining == 1) DestroyOthers(controller);
        return new(Changed: true, Destroyed: remaining == 1, PreventHit: true);
    }

    private void DestroyOthers(IPlayGameController controller)
    {
        foreach (var tile in controller.Tiles)
        {
            if (tile.Piece is HitMissionBlockerPiece other && other != this) tile.DestroyEntity(other, ignoreDestroyMission: true);
        }
    }
}
