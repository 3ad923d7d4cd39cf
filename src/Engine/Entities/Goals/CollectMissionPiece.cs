namespace Dovudaz;

/// <summary>An indestructible block. Every ability and every match that hits it counts once for a mission of the level.</summary>
public class CollectMissionPiece(Mission missionPattern, int width, int height) : EntityWithRect<RectParameter>(
    EntityIndex.COLLECT_MISSION_PIECE, Layer.PIECE, new() { Width = width, Height = height }, EntityRules.FixedBlocker | EntityRules.PreventSwap,
    HitTypes.MatchOrRainbow)
{
    /// <summary>The mission that counts the hits, or null if the level has none.</summary>
    public Mission? FindMission(IGameController controller) => controller.Missions.Find(mission =>
        mission?.Index == missionPattern.Index && mission.MissionEntity.Index == missionPattern.MissionEntity.Index);

    public override HitResult Hit(IPlayGameController controller, Tile parentTile, HitType hitType, Ability? hitAbility)
    {
        if (FindMission(controller) is not { } mission) return HitResult.PREVENT;

        AddResistanceFromAbility(controller, hitAbility);
        controller.SendHitEntity(GetOriginTile(controller), mission.MissionEntity, HitType.NONE);
        return new(Changed: true, Destroyed: false, PreventHit: true);
    }

    /// <summary>Tile from which the counted entities fly off.</summary>
    private Tile GetOriginTile(IGameController controller) => controller.GetTile(X, Y)!;
}
