namespace VelModule.Utility;

/// <summary>Bounds for everything that has an order. They may be crossed: the lower one is looked at first.</summary>
public static class ComparableExtension
{
    public static T Clamp<T>(this T val, T min, T max) where T : IComparable<T> =>
        val.CompareTo(min) < 0 ? min : val.ClampMax(max);

    public static T ClampMin<T>(this T val, T min) where T : IComparable<T> => val.CompareTo(min) < 0 ? min : val;

    public static T ClampMax<T>(this T val, T max) where T : IComparable<T> => val.CompareTo(max) <= 0 ? val : max;

    /// <summary>The largest of them all; of equal ones the first of the others.</summary>
    public static T Max<T>(this T val, params IEnumerable<T> others) where T : IComparable<T> =>
        others.Append(val).Aggregate((largest, next) => next.CompareTo(largest) > 0 ? next : largest);

    /// <summary>The smallest of them all; of equal ones the first of the others.</summary>
    public static T Min<T>(this T val, params IEnumerable<T> others) where T : IComparable<T> =>
        others.Append(val).Aggregate((smallest, next) => next.CompareTo(smallest) < 0 ? next : smallest);

    /// <summary>Both ends belong to the range.</summary>
    public static bool IsIn<T>(this T val, T min, T max) where T : IComparable<T> =>
        val.CompareTo(min) >= 0 && val.CompareTo(max) <= 0;
}
