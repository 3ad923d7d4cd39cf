namespace Dovudaz;

// What a designer's hand does with an entity of the palette. Kinds override what is their own.
public abstract partial class Entity
{
    /// <summary>What a designer can do with it by keys, to be read beside its name.</summary>
    public virtual string GetTooltipComment() => "";

    /// <summary>Puts one like this on a tile, in place of what lies on its layer.</summary>
    public virtual void Apply(IEditGameController controller, Tile? tile)
    {
        if (tile is not { Visible: true }) return;
        tile.DestroyEntityForce(Layer);
        tile.SetEntity(Clone());
        tile.ValidatePiece(Layer.NONE);
    }

    /// <summary>Takes what lies on its layer off a tile.</summary>
    public virtual void UndoApply(IEditGameController controller, Tile? tile)
    {
        if (tile?.DestroyEntityForce(Layer) == true) tile.ValidatePiece(Layer);
    }

    /// <summary>The wheel was turned over it while a key was held.</summary>
    /// <param name="controller">The board.</param>
    /// <param name="tile">Where it lies; null in the palette.</param>
    /// <param name="scrollAmount">1 or -1.</param>
    /// <param name="key">The key's letter, in lower case.</param>
    /// <returns>Whether it has changed.</returns>
    public virtual bool OnWheelScrollCombination(IEditGameController controller, Tile? tile, int scrollAmount, char key) => false;

    /// <summary>The hand has let go after it has drawn over these tiles: what is drawn as a way gets its shape.</summary>
    public virtual void DragFinished(IEditGameController controller, IReadOnlyList<Tile> tiles)
    {
    }
}
