namespace Dovudaz;

// Methods with which the level editor changes an entity. Kinds override what differs.
public abstract partial class Entity
{
    /// <summary>Properties that a designer can change with the mouse wheel while holding a key.</summary>
    protected virtual IReadOnlyList<WheelEdit> WheelEdits => [];

    /// <summary>Lists the keys that edit the entity, for its tooltip.</summary>
    public string GetTooltipComment() => string.Join('\n', WheelEdits.Select(edit => $"- {char.ToUpperInvariant(edit.Key)} + Wheel : Edit {edit.Description}"));

    /// <summary>Places a copy of this entity on a tile. Replaces the entity on the same layer.</summary>
    public virtual void Apply(IEditGameController controller, Tile? tile)
    {
        if (tile is not { Visible: true }) return;
        var previous = tile.GetEntity(Layer);
        if (previous is IPath) previous.UndoApply(controller, tile); // removes a whole carpet or ring, because the rest of it would be useless
        tile.DestroyEntityForce(Layer);
        tile.SetEntity(Clone());
        tile.ValidatePiece(previous?.IsExcludePiece() == true ? Layer.PIECE : Layer.NONE);
    }

    /// <summary>Removes the entity on this layer from a tile. If the entity kept pieces away, the tile gets a new piece.</summary>
    public virtual void UndoApply(IEditGameController controller, Tile? tile)
    {
        if (tile?.GetEntity(Layer) is not { } entity) return;
        if (entity.Index != Index)
        {
            entity.UndoApply(controller, tile); // kinds remove themselves differently: a path or a large entity covers several tiles
            return;
        }

        tile.DestroyEntityForce(Layer);
        tile.ValidatePiece(entity.IsExcludePiece() ? Layer.PIECE : Layer);
    }

    /// <summary>Called when the mouse wheel is turned over the entity while a key is held.</summary>
    /// <param name="tile">Tile of the entity; null in the palette.</param>
    /// <param name="scrollAmount">1 or -1.</param>
    /// <param name="key">Letter of the held key, in lower case.</param>
    /// <returns>True if the entity has changed.</returns>
    public bool OnWheelScrollCombination(IEditGameController controller, Tile? tile, int scrollAmount, char key)
    {
        if (WheelEdits.FirstOrDefault(edit => edit.Key == key) is not { } edit) return false;
        edit.Apply(controller, tile, scrollAmount);
        if (tile is not null) controller.OnChangeEntity(tile, this);
        return true;
    }

    /// <summary>Called when the designer has finished dragging over the tiles. Paths get their shape here.</summary>
    public virtual void DragFinished(IEditGameController controller, IReadOnlyList<Tile> tiles)
    {
    }
}
