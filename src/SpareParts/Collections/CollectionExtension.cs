namespace VelModule.Utility;

public static class CollectionExtension
{
    /// <summary>Not for what a seed must replay.</summary>
    public static Random RandomCache => Random.Shared;

    public static bool IsEmpty<T>(this IEnumerable<T> collection) => !collection.Any();

    /// <summary>Another order at each walk.</summary>
    /// <param name="collection">Stays as it is.</param>
    /// <param name="random">Draws a key for each element; null for any chance.</param>
    public static IEnumerable<T> Shuffle<T>(this IEnumerable<T> collection, Random? random) =>
        collection.OrderBy(_ => (random ?? RandomCache).Next());
}
