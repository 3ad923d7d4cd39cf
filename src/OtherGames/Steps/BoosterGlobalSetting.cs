namespace Dovudaz;

/// <summary>Setting for a booster of a level: what the player collects for it, and which pieces it puts on the board.</summary>
public class BoosterGlobalSetting(IGameInitializer initializer, BoosterGlobalSettingIndex booster)
    : GlobalSettingWithParameter<BoosterGlobalSettingParameter>(GlobalSettingIndex.BOOSTER, initializer, new() { Index = booster })
{
    public virtual Mission? GetClonedMission => Parameter.BoosterMission?.Clone();

    public override bool IsEqual(GlobalSetting? other) =>
        other is BoosterGlobalSetting setting && setting.Parameter.Index == Parameter.Index;

    public virtual Ability? GetBoosterAbility()
    {
        var throws = Parameter.CreateBoosters?.ConvertAll(entity => new SpreadPieceRandomAbility(1, entity, null, timeOut: 0));
        return throws switch
        {
            null or [] => null,
            [var single] => single,
            _ => new MultiAbility([.. throws]),
        };
    }

    public virtual bool IsValidTarget(Entity collectedEntity) =>
        Parameter.BoosterMission is { } mission && collectedEntity.IsValidMission(null, mission.MissionEntity);
}
