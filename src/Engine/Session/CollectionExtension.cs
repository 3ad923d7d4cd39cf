namespace Dovudaz;

public static class CollectionExtension
{
    /// <summary>
    /// Returns the elements in random order. Uses one random number per element as its sort key; elements with equal keys keep their order. Each
    /// enumeration uses new numbers.
    /// </summary>
    public static IEnumerable<T> Shuffle<T>(this IEnumerable<T> sequence, DovudazRandom random) =>
        sequence.OrderBy(_ => random.Next());
}
