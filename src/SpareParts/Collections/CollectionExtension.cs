namespace VelModule.Utility;

public static class CollectionExtension
{
    /// <summary>Can't be seeded, so don't use it for anything that must be repeatable.</summary>
    public static Random RandomCache => Random.Shared;

    public static bool IsEmpty<T>(this IEnumerable<T> collection) => !collection.Any();

    /// <summary>Gives another order each time the result is enumerated.</summary>
    /// <param name="random">Determines the order. Null uses <see cref="RandomCache"/>.</param>
    public static IEnumerable<T> Shuffle<T>(this IEnumerable<T> collection, Random? random) =>
        collection.OrderBy(_ => (random ?? RandomCache).Next());
}
