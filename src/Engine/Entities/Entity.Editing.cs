namespace Dovudaz;

// What a designer's hand does with an entity of the palette. Kinds override what is their own.
public abstract partial class Entity
{
    /// <summary>What the wheel turns and counts on it while a letter is held.</summary>
    protected virtual IReadOnlyList<WheelEdit> WheelEdits => [];

    /// <summary>What a designer can do with it by keys, to be read beside its name.</summary>
    public string GetTooltipComment() => string.Join('\n', WheelEdits.Select(edit => $"- {char.ToUpperInvariant(edit.Key)} + Wheel : Edit {edit.What}"));

    /// <summary>Puts one like this on a tile, in place of what lies on its layer.</summary>
    public virtual void Apply(IEditGameController controller, Tile? tile)
    {
        if (tile is not { Visible: true }) return;
        var former = tile.GetEntity(Layer);
        if (former is IPath) former.UndoApply(controller, tile); // half a way would lead nowhere
        tile.DestroyEntityForce(Layer);
        tile.SetEntity(Clone());
        tile.ValidatePiece(former?.IsExcludePiece() == true ? Layer.PIECE : Layer.NONE);
    }

    /// <summary>Takes what lies on its layer off a tile. Where that kept pieces away, there is one again.</summary>
    public virtual void UndoApply(IEditGameController controller, Tile? tile)
    {
        if (tile?.GetEntity(Layer) is not { } entity) return;
        if (entity.Index != Index)
        {
            entity.UndoApply(controller, tile); // it knows best what goes with it
            return;
        }

        tile.DestroyEntityForce(Layer);
        tile.ValidatePiece(entity.IsExcludePiece() ? Layer.PIECE : Layer);
    }

    /// <summary>The wheel was turned over it while a key was held.</summary>
    /// <param name="controller">The board.</param>
    /// <param name="tile">Its tile; null in the palette.</param>
    /// <param name="scrollAmount">1 or -1.</param>
    /// <param name="key">The key's letter, in lower case.</param>
    /// <returns>Whether it has changed.</returns>
    public bool OnWheelScrollCombination(IEditGameController controller, Tile? tile, int scrollAmount, char key)
    {
        if (WheelEdits.FirstOrDefault(edit => edit.Key == key) is not { } edit) return false;
        edit.Turn(controller, tile, scrollAmount);
        if (tile is not null) controller.OnChangeEntity(tile, this);
        return true;
    }

    /// <summary>The hand has let go after it has drawn over these tiles: what is drawn as a way gets its shape.</summary>
    public virtual void DragFinished(IEditGameController controller, IReadOnlyList<Tile> tiles)
    {
    }
}
