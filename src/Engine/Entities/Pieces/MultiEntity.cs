/*
 * Sorts its contents by layer when constructed, and unpacks them in that order when it is created
 * on a tile.
 */
namespace Dovudaz;

/// <summary>A bundle of entities that are created together during play. On a tile, it is replaced by its contents. Levels can't contain it.</summary>
public class MultiEntity(params IEnumerable<Entity> entities) : EntityWithParameter<EntityListParameter>(
    EntityIndex.MULTI_ENTITY, Layer.NONE, new() { Entities = [.. entities.OrderBy(entity => entity.Layer)] }, EntityRules.Entity)
{
    public override void OnCreateInGame(IPlayGameController controller, Tile tile)
    {
        if (Parameter.Entities is not { } bundle) return;

        // The bundle leaves the tile before its contents arrive, without counting for missions or
        // showing an effect.
        tile.DestroyEntity(this, ignoreDestroyMission: true, ignoreEffect: true);
        foreach (var entity in bundle) tile.Create(controller, entity);
    }

    public override void InitializeAfterCreateEntityInGame(IPlayGameController controller, Tile tile) =>
        throw new InvalidOperationException($"{tile} contains a MultiEntity, but levels can't contain one.");

    public override int CompareTo(Entity? other)
    {
        if (other is not MultiEntity bundle || Parameter.Entities?.Count != bundle.Parameter.Entities?.Count) return -1;

        // Compares the contents pairwise and returns the first difference: results 0, 2, -1 give
        // 2. If no pair differs, the default 0 means equal.
        return (Parameter.Entities ?? []).Zip(bundle.Parameter.Entities ?? [], (first, second) => first.CompareTo(second))
            .FirstOrDefault(order => order != 0);
    }
}
