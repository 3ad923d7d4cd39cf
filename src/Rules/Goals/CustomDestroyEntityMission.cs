namespace Custom;

/// <summary>New line resistance pieces (balloons) keep appearing, even if the board has enough of them for the goal.</summary>
public sealed class CustomDestroyEntityMission(Entity missionEntity) : DestroyEntityMission(missionEntity)
{
    public override bool IsSuppressSpawn => MissionEntity.Index != EntityIndex.LINE_RESISTANCE_PIECE && base.IsSuppressSpawn;
}
