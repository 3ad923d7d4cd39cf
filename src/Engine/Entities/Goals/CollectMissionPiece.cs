namespace Dovudaz;

/// <summary>A block that nothing destroys. Every ability and every match that reaches it counts once for a goal of the level.</summary>
public class CollectMissionPiece(Mission missionPattern, int width, int height) : EntityWithRect<RectParameter>(
    EntityIndex.COLLECT_MISSION_PIECE, Layer.PIECE, new() { Width = width, Height = height }, Nature.FixedBlocker | Nature.PreventSwap,
    HitTypes.MatchOrRainbow)
{
    /// <summary>The goal that it counts for; a level may be without one.</summary>
    public Mission? FindMission(IGameController controller) => controller.Missions.Find(mission =>
        mission?.Index == missionPattern.Index && mission.MissionEntity.Index == missionPattern.MissionEntity.Index);

    public override HitResult Hit(IPlayGameController controller, Tile parentTile, HitType hitType, Ability? hitAbility)
    {
        if (FindMission(controller) is not { } mission) return HitResult.PREVENT;

        AddResistanceFromAbility(controller, hitAbility);
        controller.SendHitEntity(GetOriginTile(controller), mission.MissionEntity, HitType.NONE);
        return new(Changed: true, Destroyed: false, PreventHit: true);
    }

    /// <summary>What it counts flies off from there.</summary>
    private Tile GetOriginTile(IGameController controller) => controller.GetTile(X, Y)!;
}
