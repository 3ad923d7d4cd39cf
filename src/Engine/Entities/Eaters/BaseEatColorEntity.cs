namespace Dovudaz;

/// <summary>An entity that eats pieces of its color when they are about to fall onto it. They count neither for missions nor for the score.</summary>
/// <param name="canEatTypes">Kinds of pieces that can be eaten. Empty means every kind.</param>
public abstract class BaseEatColorEntity(EntityIndex index, Layer layer, ColorIndex color, EntityRules rules, EntityIndex[] canEatTypes)
    : EntityWithParameter<ColorParameter>(index, layer, new() { Color = color }, EaterRules | rules), IColor, IValidateEntity
{
    private const EntityRules EaterRules = EntityRules.FixedBlocker | EntityRules.Validates;

    public ColorIndex Color
    {
        get => Parameter.Color;
        set => Parameter.Color = value;
    }

    public override ColorIndex GetColor() => Color;

    public abstract void Validate(Tile tile, IPlayGameController controller);

    /// <summary>True if the piece could be eaten during play, where random colors are chosen and chameleons change.</summary>
    public bool MayEat(Entity piece) => canEatTypes.Contains(piece.Index)
        && (piece is ChameleonPiece || !Color.IsReal || !piece.GetColor().IsReal || piece.GetColor() == Color);

    /// <summary>Whether the piece on this tile can be eaten. It can't if it is busy, locked or covered.</summary>
    protected virtual bool CanEat(Tile dropFromTile)
    {
        if (dropFromTile.Piece is null || dropFromTile.IsLocked() || dropFromTile.IsLockedDrop()) return false;
        if (dropFromTile.HasLayer(Layer.LOCK) || dropFromTile.HasLayer(Layer.COVER)) return false;
        foreach (var entity in dropFromTile.Entities)
        {
            if (CanEatEntity(entity)) return true;
        }

        return false;
    }

    protected virtual bool CanEatEntity(Entity entity) =>
        entity is IColor colored && colored.Color == Color && entity.CanMove() && entity.MatchState == MatchState.READY
        && (canEatTypes.Length == 0 || canEatTypes.Contains(entity.Index));

    /// <summary>Moves all movable entities from one tile to the other and destroys them there.</summary>
    protected static async Task Swallow(IPlayGameController controller, Tile from, Tile to)
    {
        var eaten = from.DetachCanMoveEntities();
        from.Checked = true;
        await controller.OnMoveEntitiesAsync(from, to, eaten);
        foreach (var entity in eaten) controller.View?.OnDestroyEntity(to, entity, false).Forget();
    }
}
