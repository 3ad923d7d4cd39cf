namespace Dovudaz;

public static class CollectionExtension
{
    /// <summary>
    /// The elements in random order: one key each, drawn in their order; equal keys keep it. Draws each time it is read.
    /// </summary>
    public static IEnumerable<T> Shuffle<T>(this IEnumerable<T> sequence, DovudazRandom random) =>
        sequence.OrderBy(_ => random.Next());
}
