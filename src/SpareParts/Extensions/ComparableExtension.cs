namespace VelModule.Utility;

/// <summary>
/// Limits for all types that have an order. If the lower limit is above the upper one, values below the lower limit become the
/// lower limit, and all others the upper one.
/// </summary>
public static class ComparableExtension
{
    public static T Clamp<T>(this T val, T min, T max) where T : IComparable<T> =>
        val.CompareTo(min) < 0 ? min : val.ClampMax(max);

    public static T ClampMin<T>(this T val, T min) where T : IComparable<T> => val.CompareTo(min) < 0 ? min : val;

    public static T ClampMax<T>(this T val, T max) where T : IComparable<T> => val.CompareTo(max) <= 0 ? val : max;

    /// <summary>Returns the largest value. If several are equal, returns the first of <paramref name="others"/>.</summary>
    public static T Max<T>(this T val, params IEnumerable<T> others) where T : IComparable<T> =>
        others.Append(val).Aggregate((largest, next) => next.CompareTo(largest) > 0 ? next : largest);

    /// <summary>Returns the smallest value. If several are equal, returns the first of <paramref name="others"/>.</summary>
    public static T Min<T>(this T val, params IEnumerable<T> others) where T : IComparable<T> =>
        others.Append(val).Aggregate((smallest, next) => next.CompareTo(smallest) < 0 ? next : smallest);

    /// <summary>Both limits belong to the range.</summary>
    public static bool IsIn<T>(this T val, T min, T max) where T : IComparable<T> =>
        val.CompareTo(min) >= 0 && val.CompareTo(max) <= 0;
}
