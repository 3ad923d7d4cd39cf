namespace Dovudaz;

/// <summary>Something about an entity that a designer changes with the wheel.</summary>
/// <param name="Key">The letter that is held meanwhile, in lower case.</param>
/// <param name="What">What is changed.</param>
/// <param name="Turn">Told the board, the tile, which is null in the palette, and the steps.</param>
public sealed record WheelEdit(char Key, string What, Action<IEditGameController, Tile?, int> Turn)
{
    /// <summary>A plain number.</summary>
    public WheelEdit(char key, string what, Action<int> count) : this(key, what, (_, _, steps) => count(steps))
    {
    }
}
