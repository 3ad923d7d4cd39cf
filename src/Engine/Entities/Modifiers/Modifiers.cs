namespace Dovudaz;

/// <summary>A tool of the level editor that changes a tile. Not used in play.</summary>
public abstract class BaseModifier(EntityIndex index) : EntityWithParameter<ZeroParameter>(index, Layer.NONE, new(), EntityRules.None);

/// <summary>Shows or hides a tile, and sets whether pieces can pass through it.</summary>
public sealed class TileModifier(bool visible, bool canPassPiece) : BaseModifier(EntityIndex.TILE_MODIFIER)
{
    public bool Visible => visible;

    public bool CanPassPiece => canPassPiece;

    public override void Apply(IEditGameController controller, Tile? tile)
    {
        if (tile is not null) ChangeStatus(controller, tile, Visible, CanPassPiece);
    }

    public override void UndoApply(IEditGameController controller, Tile? tile)
    {
        if (tile is null) return;
        ChangeStatus(controller, tile, visible: true, canPassPiece: true);
        if (tile.Piece is null) tile.ValidatePiece(Layer.PIECE);
    }

    private void ChangeStatus(IEditGameController controller, Tile tile, bool visible, bool canPassPiece)
    {
        (tile.Visible, tile.CanPassThroughPiece) = (visible, canPassPiece);
        controller.OnUpdateTile(tile);
        if (!Visible)
        {
            tile.DestroyAllEntitiesForce();
        }
        else if (tile.Entities.Count == 0)
        {
            tile.ValidatePiece(Layer.PIECE);
        }
    }
}

/// <summary>Adds a direction in which pieces fall out of a tile.</summary>
public sealed class DropDirectionModifier(Direction dropDirection) : BaseModifier(EntityIndex.DROP_DIRECTION_MODIFIER)
{
    public Direction DropDirection => dropDirection;

    public override void Apply(IEditGameController controller, Tile? tile)
    {
        if (tile is null || tile.DropDirections.Contains(DropDirection)) return;
        tile.AddDropDirection(DropDirection);
        controller.OnUpdateTile(tile);
    }

    /// <summary>Removes the direction, unless it is the tile's only one.</summary>
    public override void UndoApply(IEditGameController controller, Tile? tile)
    {
        if (tile is not { DropDirections.Count: > 1 } || !tile.DropDirections.Contains(DropDirection)) return;
        tile.RemoveDropDirection(DropDirection);
        controller.OnUpdateTile(tile);
    }
}

/// <summary>A gap in the editor's palette. Does nothing.</summary>
public sealed class BlankModifier() : BaseModifier(EntityIndex.BLANK_MODIFIER)
{
    public override void Apply(IEditGameController controller, Tile? tile)
    {
    }
}

/// <summary>A text in the editor's palette.</summary>
public sealed class CommentModifier(string comment) : BaseModifier(EntityIndex.NONE)
{
    public string Comment => comment;
}

public sealed class ErasePieceModifier() : BaseModifier(EntityIndex.ERASE_PIECE_MODIFIER)
{
    public override void Apply(IEditGameController controller, Tile? tile) => tile?.DestroyEntity(Layer.PIECE);

    public override void UndoApply(IEditGameController controller, Tile? tile) => tile?.ValidatePiece(Layer.PIECE);
}
