namespace VelModule.Utility;

/// <summary>Finds the neighbors of an item. If the item is in the list several times, the first one counts.</summary>
public static class ListExtension
{
    public static T NextOf<T>(this IReadOnlyList<T> list, T item) =>
        IndexOf(item, list) + 1 is var next && next < list.Count
            ? list[next]
            : throw new ArgumentException($"{item} is the last item.", nameof(item));

    public static T? NextOrDefault<T>(this IReadOnlyList<T> list, T item) =>
        IndexOf(item, list) + 1 is var next && next < list.Count ? list[next] : default;

    public static T NextOrFirst<T>(this IReadOnlyList<T> list, T item) => list[(IndexOf(item, list) + 1) % list.Count];

    public static T PrevOf<T>(this IReadOnlyList<T> list, T item) =>
        IndexOf(item, list) is > 0 and var index
            ? list[index - 1]
            : throw new ArgumentException($"{item} is the first item.", nameof(item));

    public static T? PrevOrDefault<T>(this IReadOnlyList<T> list, T item) =>
        IndexOf(item, list) is > 0 and var index ? list[index - 1] : default;

    public static T PrevOrLast<T>(this IReadOnlyList<T> list, T item) =>
        IndexOf(item, list) is > 0 and var index ? list[index - 1] : list[^1];

    private static int IndexOf<T>(T item, IReadOnlyList<T> list)
    {
        for (var i = 0; i < list.Count; i++)
            if (EqualityComparer<T>.Default.Equals(list[i], item)) return i;
        throw new ArgumentException($"{item} is not in the list.", nameof(item));
    }
}
