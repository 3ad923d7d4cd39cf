namespace VelModule.Utility;

public static class EnumerableExtension
{
    /// <summary>Any element, each as likely as the others. Not for what a seed must replay.</summary>
    public static T PickRandom<T>(this IReadOnlyCollection<T> arr) =>
        arr.Count > 0
            ? arr.ElementAt(Random.Shared.Next(arr.Count))
            : throw new ArgumentException("There is nothing to pick from.", nameof(arr));

    public static T? PickRandomOrDefault<T>(this IReadOnlyCollection<T>? arr) =>
        arr is null or { Count: 0 } ? default : arr.PickRandom();

    /// <summary>Walks the elements again and again. Nothing, repeated, is nothing.</summary>
    public static IEnumerable<T> RepeatInfinitely<T>(this IEnumerable<T> target) => target.RepeatWhile(() => true);

    /// <summary>The condition is asked before each element is handed out.</summary>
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
