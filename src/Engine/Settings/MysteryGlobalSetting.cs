namespace Dovudaz;

/// <summary>What may come out of mystery pieces, by weight.</summary>
public class MysteryGlobalSetting(IGameInitializer initializer) : GlobalSettingWithParameter<MysteryParameter>(
    GlobalSettingIndex.MYSTERY, initializer,
    new() { GeneratableEntities = [.. initializer.MysteryEntities.Select(detail => new MysteryProbability(detail.Entity, 0))] })
{
    /// <summary>
    /// The game's list may have changed since the level was stored: an entity keeps its entry, a new one takes the weight
    /// that stood in its place.
    /// </summary>
    public override void InitializeAfterLoad(IGameController controller)
    {
        var stored = Parameter.GeneratableEntities ?? [];
        Parameter.GeneratableEntities = [.. Initializer.MysteryEntities.Select((detail, place) =>
        {
            var fromPlace = stored.Skip(place).Concat(stored); // an entity may have several entries
            return fromPlace.FirstOrDefault(entry => entry.Entity?.CompareTo(detail.Entity) == 0)
                ?? new MysteryProbability(detail.Entity, stored.ElementAtOrDefault(place)?.Probability ?? 0);
        })];
    }
}
