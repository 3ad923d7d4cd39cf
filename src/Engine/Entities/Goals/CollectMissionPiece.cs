namespace Dovudaz;

/// <summary>A block that nothing destroys. Every ability and every match that reaches it counts once for a goal of the level.</summary>
public class CollectMissionPiece(Mission missionPattern, int width, int height) : EntityWithRect<RectParameter>(
    EntityIndex.COLLECT_MISSION_PIECE, Layer.PIECE, new() { Width = width, Height = height }, Rules.FixedBlocker | Rules.PreventSwap,
    HitTypes.MatchOrRainbow)
{
    public override HitResult Hit(IPlayGameController controller, Tile parentTile, HitType hitType, Ability? hitAbility) =>
        CheckHit(controller, hitAbility);

    public override HitResult SplashHit(IPlayGameController controller, Tile caller, HitType hitType, Entity? hitEntity,
        Tile parentTile, Ability? hitAbility) =>
        CanSplashHitByHitType(hitType) ? CheckHit(controller, hitAbility) : HitResult.NONE;

    /// <summary>The goal that it counts for; a level may be without one.</summary>
    public Mission? FindMission(IGameController controller) => controller.Missions.Find(mission =>
        mission?.Index == missionPattern.Index && mission.MissionEntity.Index == missionPattern.MissionEntity.Index);

    private HitResult CheckHit(IPlayGameController controller, Ability? hitAbility)
    {
        if (FindMission(controller) is not { } mission) return HitResult.PREVENT;

        AddResistanceFromAbility(controller, hitAbility);
        controller.SendHitEntity(controller.GetTile(X, Y)!, mission.MissionEntity, HitType.NONE);
        return new(Changed: true, Destroyed: false, PreventHit: true);
    }
}
