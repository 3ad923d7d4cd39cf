namespace Custom;

/// <summary>
/// Goal to destroy entities. If these are balloons (line resistance pieces), new ones keep appearing even if the board has enough for the goal.
/// </summary>
public sealed class CustomDestroyEntityMission(Entity missionEntity) : DestroyEntityMission(missionEntity)
{
    public override bool IsSuppressSpawn => MissionEntity.Index != EntityIndex.LINE_RESISTANCE_PIECE && base.IsSuppressSpawn;
}
