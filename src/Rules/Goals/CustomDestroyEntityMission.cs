namespace Custom;

/// <summary>Whirls go on coming, however many of them lie on the board.</summary>
public sealed class CustomDestroyEntityMission(Entity missionEntity) : DestroyEntityMission(missionEntity)
{
    public override bool IsSuppressSpawn => MissionEntity.Index != EntityIndex.LINE_RESISTANCE_PIECE && base.IsSuppressSpawn;
}
