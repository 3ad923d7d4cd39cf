namespace Dovudaz;

public static class CollectionExtension
{
    /// <summary>
    /// Returns the elements in random order. Draws one sort key per element; elements with equal keys keep their order. Each enumeration draws
    /// again.
    /// </summary>
    public static IEnumerable<T> Shuffle<T>(this IEnumerable<T> sequence, DovudazRandom random) =>
        sequence.OrderBy(_ => random.Next());
}
