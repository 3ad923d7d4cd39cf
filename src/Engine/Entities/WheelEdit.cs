namespace Dovudaz;

/// <summary>A property of an entity that a designer can change with the mouse wheel.</summary>
/// <param name="Key">Letter of the key to hold, in lower case.</param>
/// <param name="Description">Name of the property.</param>
/// <param name="Apply">Changes the property. Receives the board, the tile (null in the palette) and the number of wheel steps.</param>
public sealed record WheelEdit(char Key, string Description, Action<IEditGameController, Tile?, int> Apply)
{
    /// <summary>For a property that depends only on the number of wheel steps.</summary>
    public WheelEdit(char key, string description, Action<int> apply) : this(key, description, (_, _, steps) => apply(steps))
    {
    }
}
