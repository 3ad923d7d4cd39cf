namespace Dovudaz;

/// <summary>Possible contents of mystery pieces, with their weights.</summary>
public class MysteryGlobalSetting(IGameInitializer initializer) : GlobalSettingWithParameter<MysteryParameter>(
    GlobalSettingIndex.MYSTERY, initializer,
    new() { GeneratableEntities = [.. initializer.MysteryEntities.Select(detail => new MysteryProbability(detail.Entity, 0))] })
{
    /// <summary>
    /// Adapts the stored weights, because the game's list may have changed since. Known entities keep their weight; new entities take the
    /// weight stored at the same position.
    /// </summary>
    public override void InitializeAfterLoad(IGameController controller)
    {
        var stored = Parameter.GeneratableEntities ?? [];
        Parameter.GeneratableEntities = [.. Initializer.MysteryEntities.Select((detail, index) =>
        {
            var candidates = stored.Skip(index).Concat(stored); // search from the same position first, because an entity may have several entries
            return candidates.FirstOrDefault(entry => entry.Entity?.CompareTo(detail.Entity) == 0)
                ?? new MysteryProbability(detail.Entity, stored.ElementAtOrDefault(index)?.Probability ?? 0);
        })];
    }
}
