namespace Dovudaz;

/// <summary>A picture under shades. It is complete, and disappears, when the last shade over it is gone.</summary>
public class Puzzle(int width, int height) : EntityWithRect<RectParameter>(EntityIndex.PUZZLE, Layer.PUZZLE,
    new() { Width = width, Height = height }, EntityRules.NotifiedOfDestruction)
{
    public override void InitializeAfterCreateEntityInGame(IPlayGameController controller, Tile tile)
    {
        if (!IsCovered(controller)) tile.DestroyEntity(this);
    }

    public override bool OnDestroyEntity(IPlayGameController controller, Tile parentTile, Tile destroyedEntityTile,
        Entity destroyedEntity) => destroyedEntity.Index == EntityIndex.NORMAL_SHADE && !IsCovered(controller);

    // Unlike other large entities, a puzzle never blocks anything.
    protected override EntityRules GetCurrentRules(EntityRules rules) => rules;

    private bool IsCovered(IPlayGameController controller)
    {
        var tiles = this.GetTiles(controller);
        return tiles.Count < Width * Height || tiles.Exists(tile => tile.HasEntity(EntityIndex.NORMAL_SHADE));
    }
}
