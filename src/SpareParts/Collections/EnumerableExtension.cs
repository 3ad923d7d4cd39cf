namespace VelModule.Utility;

public static class EnumerableExtension
{
    public static string Join<T>(this IEnumerable<T> arr, char separator) => string.Join(separator, arr);

    public static string Join<T>(this IEnumerable<T> arr, string separator) => string.Join(separator, arr);

    public static bool ContainsRange<T>(this IEnumerable<T> target, IEnumerable<T> other) => !other.Except(target).Any();

    public static bool IsSubsetOf<T>(this IEnumerable<T> target, IEnumerable<T> other) => other.ContainsRange(target);

    public static void ForEach<T>(this IEnumerable<T> source, Action<T> action)
    {
        foreach (var item in source) action(item);
    }

    /// <summary>Returns a random element. Can't be seeded, so don't use it for anything that must be repeatable.</summary>
    public static T PickRandom<T>(this IReadOnlyCollection<T> arr) =>
        arr.Count > 0
            ? arr.ElementAt(Random.Shared.Next(arr.Count))
            : throw new ArgumentException("There is nothing to pick from.", nameof(arr));

    /// <summary>Returns several random elements in random order, or all if there are fewer than <paramref name="count"/>.</summary>
    public static IEnumerable<T> PickRandom<T>(this IReadOnlyCollection<T> arr, int count) =>
        arr.Count > 0 ? arr.Shuffle(random: null).Take(count) : throw new ArgumentException("There is nothing to pick from.", nameof(arr));

    public static T? PickRandomOrDefault<T>(this IReadOnlyCollection<T>? arr) =>
        arr is null or { Count: 0 } ? default : arr.PickRandom();

    /// <summary>Repeats the elements endlessly. An empty sequence stays empty.</summary>
    public static IEnumerable<T> RepeatInfinitely<T>(this IEnumerable<T> target) => target.RepeatWhile(() => true);

    /// <summary>Repeats the elements until the condition is false. It is checked before each element.</summary>
    public static IEnumerable<T> RepeatWhile<T>(this IEnumerable<T> target, Func<bool> continueValidator)
    {
        bool found;
        do
        {
            found = false;
            foreach (var item in target)
            {
                if (!continueValidator()) yield break;
                found = true;
                yield return item;
            }
        }
        while (found);
    }

    public static IEnumerable<T> RepeatUntil<T>(this IEnumerable<T> target, Func<bool> endValidator) =>
        target.RepeatWhile(() => !endValidator());
}
