namespace Dovudaz;

/// <summary>Never treats two keys as equal, so a sorted list can hold duplicates. Later duplicates come after earlier ones.</summary>
public class DuplicateKeyComparer<T> : IComparer<T> where T : IComparable<T>
{
    public int Compare(T? x, T? y) => x?.CompareTo(y) switch { null => 1, 0 => -1, var order => order.Value };
}

/// <inheritdoc/>
public sealed class DuplicateIntComparer : DuplicateKeyComparer<int>;
