namespace VelModule.Utility;

public static class CollectionExtension
{
    /// <summary>Shared random number generator without a seed, so its results can't be repeated.</summary>
    public static Random RandomCache => Random.Shared;

    public static bool IsEmpty<T>(this IEnumerable<T> collection) => !collection.Any();

    /// <summary>Returns the elements in random order. The order changes each time the result is enumerated.</summary>
    /// <param name="random">Determines the order. Null uses <see cref="RandomCache"/>.</param>
    public static IEnumerable<T> Shuffle<T>(this IEnumerable<T> collection, Random? random) =>
        collection.OrderBy(_ => (random ?? RandomCache).Next());
}
